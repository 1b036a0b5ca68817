// The phone flow for login and registration, first step: the number to which a code is sent.
import { Component } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';

import type { ScreenProps } from '@/app/screen';
import { GodComponent } from '@/components/GodComponent';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { RNPermissions } from '@/components/media/RNPermissions';
import { FormField } from '@/components/page/FormField';
import { MainButton } from '@/components/page/MainButton';
import { Upgrade } from '@/components/Upgrade';
import { splash } from '@/platform/splash';

import { Brand, LoginBackground } from './login/Brand';
import { IntroVideo } from './login/IntroVideo';
import { Region } from './login/Region';
import { sendCode } from './login/sendCode';

interface State {
  isConsent: boolean;
  /** Calling code without "+". */
  local: string;
}

const AGREEMENT = 'OrbelleAI用户服务协议';

export default class Login extends Component<ScreenProps, State> {
  static readonly STATUS_BAR_THEME = 'light-content';

  override state: State = { isConsent: false, local: '86' };
  private phone = '';

  override componentDidMount() {
    splash.hide();
    const { sysconfig, userinfo } = GOD;
    if (sysconfig.is_show_update && !userinfo.is_check) {
      sysconfig.is_show_update = false;
      void Upgrade.open();
    }
    void RNPermissions.hasPostNotifications();
  }

  private readonly getVerify = () => {
    const { isConsent, local } = this.state;
    if (!isConsent) {
      GOD.fn.msg(`请阅读并同意${AGREEMENT}`, 'warning');
      return;
    }
    if (!this.phone) {
      GOD.fn.msg('请输入正确的手机号', 'warning');
      return;
    }
    sendCode(this.phone, local, (data) => this.props.navigation.navigate('LoginCheck', { data }));
  };

  private readonly pickRegion = () => Region.open((local) => this.setState({ local }));

  private readonly toggleConsent = () =>
    this.setState(({ isConsent }) => ({ isConsent: !isConsent }));

  private readonly showAgreement = () =>
    this.props.navigation.navigate('RuleView', { title: AGREEMENT, type: 'rule' });

  override render() {
    const { navigation } = this.props;
    const { isConsent, local } = this.state;
    return (
      <View style={styles.page}>
        <LoginBackground />
        <HeaderBar
          theme="transparent"
          navigation={navigation}
          leftBar={{ color: '#fff' }}
          rightBar={<Icon name="icon-world" size={22} color="#fff" />}
          rightOnPress={() => GodComponent.switchLanguage()}
        />
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          <Brand />
          <View style={styles.card}>
            <View style={styles.titles}>
              <View style={styles.grow}>
                <Text style={styles.title}>登录/注册</Text>
                <Text style={styles.welcome}>欢迎加入OrbelleAI！</Text>
              </View>
              <IntroVideo />
            </View>
            <FormField
              icon="icon-shouji"
              label="手机号"
              placeholder="请输入手机号"
              type="phone-pad"
              maxLength={20}
              getValue={(phone) => {
                this.phone = phone;
              }}
              addonSuffix={
                <Pressable
                  style={styles.region}
                  accessibilityLabel="国家和地区"
                  onPress={this.pickRegion}
                >
                  <Text style={styles.local}>+{local}</Text>
                  <Icon name="icon-df-right" size={12} color="#8a8f99" />
                </Pressable>
              }
            />
            <Pressable style={styles.consent} onPress={this.toggleConsent}>
              <Icon
                name="icon-df-diy-checked"
                size={18}
                color={isConsent ? ['', GOD.Theme.theme] : 'transparent'}
              />
              <Text style={styles.consentText}>
                我已阅读并同意
                <Text style={styles.link} onPress={this.showAgreement}>
                  《{AGREEMENT}》
                </Text>
              </Text>
            </Pressable>
            <MainButton title="同意并继续" onPress={this.getVerify} />
          </View>
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#f5f7f9' },
  content: { paddingHorizontal: 20, paddingBottom: 40 },
  grow: { flex: 1 },
  card: { gap: 22, padding: 20, borderRadius: 16, backgroundColor: '#fff' },
  titles: { flexDirection: 'row', alignItems: 'center' },
  title: { fontSize: 22, fontWeight: '700', color: '#1f2329' },
  welcome: { marginTop: 6, fontSize: 13, color: '#8a8f99' },
  region: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 8 },
  local: { fontSize: 15, color: '#1f2329' },
  consent: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  consentText: { flex: 1, fontSize: 13, lineHeight: 20, color: '#5f6670' },
  link: { color: '#07a955' },
});
