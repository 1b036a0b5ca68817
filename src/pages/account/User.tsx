// The me page of a signed-in user.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { Target } from '@/app/routes';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { fittingFigures } from '@/components/pay/figures';
import { Confirm } from '@/components/popup/Confirm';
import { QrCode } from '@/components/QrCode';
import { GreenCard } from '@/components/GreenCard';
import { Touch } from '@/components/Touch';

import {
  type AccountSummary,
  isFaceVerified,
  loadAccountSummary,
  unknownSummary,
} from './accountSummary';
import {
  CardColumns,
  LinkCard,
  MenuGrid,
  type MenuEntry,
  MePage,
  NewsRow,
  openForUser,
} from './me/parts';

interface State {
  summary: AccountSummary | null;
}

const CODE_SIZE = 130;

export default class User extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly SAFE_VIEW = false;

  override state: State = { summary: null };

  onReturn = () => this.getData();

  private readonly getData = async () => {
    GOD.im.chatGetMsg();
    const summary = await loadAccountSummary(this);
    if (!summary) return;
    // If the user has left the page, the question waits for the return.
    if (!isFaceVerified(summary.face_state) && this.props.navigation.isFocused())
      this.askForFace(summary.face_state_tips);
    this.setState({ summary });
  };

  private askForFace(question: string) {
    Confirm.open(question, [
      { text: '暂不认证' },
      { text: '立即认证', color: GOD.Theme.theme, onPress: this.open('DigitalIdentity') },
    ]);
  }

  private readonly open =
    (...target: Target) =>
    () =>
      this.props.navigation.navigate(...target);

  private readonly openForUser =
    (...target: Target) =>
    () =>
      openForUser(this.props.navigation, ...target);

  private menu(): MenuEntry[] {
    const entry = (label: string, icon: string, ...target: Target): MenuEntry => ({
      label,
      icon,
      onPress: this.openForUser(...target),
    });
    const entries = [
      entry('开通会员', 'icon-diy-vip', 'VipOpen'),
      entry('成为队长', 'icon-diy-captain', 'VipCaptain'),
      entry('提现绑卡', 'icon-diy-out-card', 'BankOutCardList'),
      entry('快捷支付', 'icon-diy-pay-card', 'BankBindCardList'),
    ];
    if (this.state.summary?.is_super_manager !== 1) return entries;
    return [
      ...entries,
      entry('升级账户', 'icon-diy-sjfx', 'VipUpgrade'),
      entry('扫码收款', 'icon-diy-jrgl', 'MerchBusiJoinStatus'),
    ];
  }

  override render() {
    const summary = this.state.summary ?? unknownSummary();
    const { account_cash, ai_ask_sum, card_sum, user_grade_name, is_open } = summary;
    return (
      <MePage
        navigation={this.props.navigation}
        picture={
          <ImageUri
            source={{ uri: GOD.fn.thumb(summary.user_headimg, 100) }}
            style={styles.avatar}
            radius={18}
            bgSize={30}
          />
        }
        name={summary.nickname}
        about={is_open ? `${user_grade_name} · ${is_open}` : user_grade_name}
        newsIcon="icon-tongzhi"
        settingIcon="icon-setting1"
        isLoaded={this.state.summary !== null}
        onRefresh={this.getData}
      >
        <GreenCard>
          <View style={styles.sums}>
            <Sum
              label="账户余额"
              value={account_cash}
              onPress={this.open('WalletBalance', { account_money: account_cash })}
            />
            <Sum label="对话次数" value={ai_ask_sum} onPress={this.open('Home')} />
            <Sum label="兑换码" value={card_sum} onPress={this.open('RedeemCodeRecord')} />
          </View>
        </GreenCard>
        <MenuGrid entries={this.menu()} />
        <Membership onPress={this.openForUser('VipOpen')} />
        <NewsRow headlines={summary.newsArray} navigation={this.props.navigation} />
        <CardColumns
          tall={<Invitation link={summary.link_url} onPress={this.openForUser('Invitation')} />}
        >
          <LinkCard
            title="成为队长"
            text="成为领袖，共创未来"
            picture={{ name: 'icon-diy-help', size: 46 }}
            onPress={this.openForUser('VipCaptain')}
          />
          <LinkCard
            title="联系客服"
            text="快速响应，解决问题"
            picture={{ name: 'icon-help4', size: 46 }}
            onPress={this.openForUser('CustomerService')}
          />
        </CardColumns>
      </MePage>
    );
  }
}

const SUM_SIZE = 20;
/** Width of a column in the narrowest window. */
const SUM_ROOM = 88;

function Sum({ label, value, onPress }: { label: string; value: string; onPress(): void }) {
  return (
    <Touch style={styles.sum} onPress={onPress}>
      <View style={styles.sumLabel}>
        <Text style={styles.sumText}>{label}</Text>
        <Icon name="icon-right" size={11} color="rgba(255,255,255,.8)" />
      </View>
      <Text numberOfLines={1} style={[styles.sumValue, fittingFigures(value, SUM_SIZE, SUM_ROOM)]}>
        {value}
      </Text>
    </Touch>
  );
}

const Membership = ({ onPress }: { onPress(): void }) => (
  <Touch style={styles.membership} onPress={onPress}>
    <Icon name="icon-diy-vip" size={96} style={styles.crown} />
    <Icon name="icon-diy-safe" size={40} />
    <View style={styles.grow}>
      <Text style={styles.membershipTitle}>订阅会员</Text>
      <Text style={styles.membershipText}>会员不限制对话次数</Text>
    </View>
    <View style={styles.pill}>
      <Text style={styles.pillText}>立即订阅</Text>
    </View>
  </Touch>
);

const Invitation = ({ link, onPress }: { link: string; onPress(): void }) => (
  <LinkCard title="邀请奖励" onPress={onPress}>
    <View style={styles.invitation}>
      {link ? (
        <QrCode value={link} size={CODE_SIZE} />
      ) : (
        <Icon name="icon-diy-gift" size={CODE_SIZE} />
      )}
      <Text style={styles.userId}>{GOD.userinfo.username}</Text>
    </View>
  </LinkCard>
);

const styles = StyleSheet.create({
  grow: { flex: 1 },
  avatar: { width: 36, height: 36 },
  sums: { flexDirection: 'row' },
  sum: {
    flex: 1,
    alignItems: 'center',
    gap: space.near,
    paddingVertical: 18,
    paddingHorizontal: space.tight,
  },
  sumLabel: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  sumText: { fontSize: 12, color: 'rgba(255,255,255,.9)' },
  sumValue: { lineHeight: 28, color: tint.white },
  membership: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    padding: 14,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: '#fff7e6',
  },
  crown: { position: 'absolute', right: 76, top: -12, opacity: 0.12 },
  membershipTitle: { fontSize: 15, fontWeight: '600', color: '#7a4a00' },
  membershipText: { marginTop: space.tight, fontSize: 12, color: '#a6762c' },
  pill: { paddingHorizontal: 14, paddingVertical: 7, borderRadius: 16, backgroundColor: '#ff9a3c' },
  pillText: { fontSize: 12, fontWeight: '600', color: tint.white },
  invitation: { alignItems: 'center', gap: space.near, paddingTop: 6 },
  userId: { fontSize: 12, color: tint.soft },
});
