// The first tab: the chat with the user's current assistant.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { type ScreenHooks, type ScreenProps, TAB_BAR } from '@/app/screen';
import { GodComponent } from '@/components/GodComponent';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { RNPermissions } from '@/components/media/RNPermissions';
import { ask } from '@/app/server/ask';
import { Touch } from '@/components/Touch';
import { Upgrade } from '@/components/Upgrade';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { overlay } from '@/platform/overlay/layers';
import { splash } from '@/platform/system/splash';

import { AiChatView, type AiQuota } from './chat/AiChatView';
import { HistoryMenu } from './chat/HistoryMenu';
import { AudioHome } from './home/AudioHome';
import { PackStatusView2 } from './home/PackStatusView2';
import { PersonaCard } from './home/PersonaCard';
import { type AiHuman, personaOf, type Speakers } from './personas';

export default class Home extends Component<ScreenProps> implements ScreenHooks {
  static readonly STATUS_BAR_THEME = 'dark-content';
  static readonly SAFE_VIEW = false;

  private readonly chat = createRef<AiChatView>();

  override componentDidMount() {
    splash.hide();
    GOD.sysconfig.is_show_update = false;
    void Upgrade.open();
    RNPermissions.hasPostNotifications();
  }

  onListenerFocus() {
    splash.hide();
  }

  onReturn() {
    this.chat.current?.loadMissing();
  }

  onListenerBlur() {
    this.chat.current?.leave();
  }

  onListenerBackHandler() {
    return GodComponent.exitApp('Home');
  }

  private readonly onQuota = ({ is_open_buy }: AiQuota) => {
    // Show no offer if the user has left the page or opened something on it. The next question loads it again.
    if (is_open_buy !== 1 || !this.props.navigation.isFocused() || overlay.takesBackKey()) return;
    overlay.show({
      kind: 'popup',
      content: (close) => <PackStatusView2 closePackView={close} />,
    });
  };

  private readonly renderCard = (speakers: Speakers) => (
    <PersonaCard persona={personaOf(speakers)} onPress={() => this.openPersonas(speakers)} />
  );

  private openPersonas(speakers: Speakers) {
    const { humanListArray } = speakers;
    if (!humanListArray.length) return;
    overlay.show({
      kind: 'pull',
      side: 'right',
      style: { width: '100%' },
      content: (close) => (
        <AudioHome
          data={humanListArray}
          userId={personaOf(speakers).ai_user_id}
          close={close}
          callback={(persona) => void this.choosePersona(persona, close)}
        />
      ),
    });
  }

  private async choosePersona(persona: AiHuman, closePanel: () => void) {
    const switchTo = (current?: AiHuman) => {
      closePanel();
      this.chat.current?.switchTo(current);
    };
    const chosen = { ai_userid: persona.ai_user_id };
    const answer = await ask('update_my_ai', chosen, {}, { showsSuccess: true });
    if (answer !== null) switchTo(answer && persona);
  }

  private readonly subscribe = () => {
    if (GOD.fn.isLogin()) this.props.navigation.navigate('VipOpen');
  };

  override render() {
    const { start, end } = GOD.Theme;
    return (
      <View style={styles.page}>
        <HeaderBar
          theme={tint.white}
          border={false}
          barFlex={[3, 4, 3]}
          leftOnPress={this.subscribe}
          leftBar={
            <LinearGradient
              colors={[start, end]}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 1 }}
              style={styles.pill}
            >
              <Icon name="icon-shouye" size={14} color={tint.white} />
              <Text style={styles.pillText}>订阅</Text>
            </LinearGradient>
          }
          centerTitle="OrbelleAI"
          centerTitleStyle={styles.title}
          rightBar={
            <View style={styles.right}>
              <Touch hitSlop={8} onPress={() => this.props.navigation.navigate('Creation')}>
                <Text style={styles.creation}>创作</Text>
              </Touch>
              <HistoryMenu
                onReload={() => void this.chat.current?.reload()}
                onClear={() => void this.chat.current?.onClean()}
              />
            </View>
          }
        />
        <AiChatView
          ref={this.chat}
          bottom={TAB_BAR}
          header={this.renderCard}
          loadSum={this.onQuota}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.tight,
    height: 28,
    paddingHorizontal: 11,
    borderRadius: 14,
  },
  pillText: { fontSize: 13, fontWeight: '600', color: tint.white },
  title: { fontSize: 17 },
  right: { flexDirection: 'row', alignItems: 'center', gap: space.tight },
  creation: { fontSize: 15, color: tint.ink },
});
