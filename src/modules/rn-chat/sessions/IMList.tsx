// The chat tab: the list of conversations, and a menu for friends and groups.
import { createRef, PureComponent } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import type { Target } from '@/app/routes';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import { type Answer, Http } from '@/app/server/Http';
import { ofThisLogin } from '@/app/session/ownership';
import { CountBadge } from '@/components/CountBadge';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { PopoverPicker } from '@/components/popup/menus';
import { PopLottery } from '@/components/prize/PopLottery';
import { scanLink } from '@/components/QRScanner';
import { RNSessionList, type RNSessionListHandle } from '..';

/** The fields of the server's answer besides the conversations. */
const START = {
  /** Number of unanswered friend requests. */
  waitSum: 0,
  /** Number shown after the title. */
  askSum: '',
  /** 1: open the prize card. */
  is_open_window: 0,
};

const PRIZE_DELAY = 100;

export default class IMList
  extends PureComponent<ScreenProps, typeof START>
  implements ScreenHooks
{
  static readonly SAFE_VIEW = false;

  override state = START;

  private readonly list = createRef<RNSessionListHandle>();
  private readonly moreButton = createRef<View>();

  onReturn = () => this.list.current?.onReturn();

  private readonly success = (answer: Answer) => {
    GOD.im.chatGetMsg();
    if (answer.code !== Http.CODE.successCode) return;
    // A field that is missing in the answer keeps its value.
    const fields = readRecord(answer, this.state);
    this.setState(fields);
    if (fields.is_open_window === 1) setTimeout(ofThisLogin(this.openLotteryPack), PRIZE_DELAY);
  };

  private readonly openLotteryPack = () => {
    const { navigation } = this.props;
    PopLottery.openOver(navigation, () => navigation.navigate('RedPack'));
  };

  private readonly open =
    (...target: Target) =>
    () =>
      this.props.navigation.navigate(...target);

  private readonly onScan = () =>
    scanLink({
      GOODS: (share_id) => this.open('ShopHomeQiv', { share_id, from: 'share' })(),
      ID: (friend_id) => this.open('AddFriends', { friend_id })(),
      GID: (group_number) => this.open('ChatGroupJoinCode', { group_number })(),
    });

  private readonly entries = [
    { label: '扫一扫', icon: 'icon-df-scan', size: 22, onPress: this.onScan },
    { label: '添加朋友', icon: 'icon-friends1', size: 18, onPress: this.open('AddFriends') },
    { label: '发起群聊', icon: 'icon-Chats', size: 22, onPress: this.open('ChatGroupList') },
    { label: '我的资料', icon: 'icon-t-deit', size: 18, onPress: this.open('PersonalSet') },
    { label: '通讯录', icon: 'icon-user4', size: 20, onPress: this.open('FriendsList') },
    { label: '黑名单', icon: 'icon-blacklist', size: 18, onPress: this.open('BlackList') },
    { label: '隐私设置', icon: 'icon-setting2', size: 18, onPress: this.open('PrivacySet') },
  ];

  private readonly onMore = () => {
    if (!GOD.fn.isLogin()) return;
    this.moreButton.current?.measureInWindow((x, _y, width) =>
      PopoverPicker.show(
        { x, y: 0, width, height: GOD.APP_TOP_HEIGHT - 5 },
        this.entries.map(({ label, icon, size }) => (
          <View key={label} style={styles.entry}>
            <View style={styles.entryIcon}>
              <Icon name={icon} size={size} color={tint.white} />
            </View>
            <Text style={styles.entryText}>{label}</Text>
          </View>
        )),
        -1,
        (_entry, index) => void this.entries[index]!.onPress(),
        { alignEnd: true, style: styles.menu, itemStyle: styles.menuRow },
      ),
    );
  };

  override render() {
    const { waitSum, askSum } = this.state;
    const hasCount = askSum !== '' && askSum !== '0';
    return (
      <>
        <HeaderBar
          barFlex={[3, 4, 3]}
          centerTitle={`Qiv聊${hasCount ? `(${askSum})` : ''}`}
          leftBar={
            <View>
              <Icon name="icon-user4" size={26} color={tint.ink} />
              <CountBadge count={waitSum} style={styles.badge} />
            </View>
          }
          leftLabel="通讯录"
          leftOnPress={() => GOD.fn.isLogin() && this.props.navigation.navigate('FriendsList')}
          rightBar={
            <View ref={this.moreButton} collapsable={false}>
              <Icon name="icon-add3" size={24} color={tint.ink} />
            </View>
          }
          rightLabel="更多"
          rightOnPress={this.onMore}
        />
        <RNSessionList ref={this.list} navigation={this.props.navigation} success={this.success} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  badge: { top: -4, left: 14, fontSize: 10 },
  menu: { width: 140, maxHeight: 400 },
  menuRow: { height: 50 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  entryIcon: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0.6,
  },
  entryText: { fontSize: 15, color: tint.white },
});
