// The reduced me page of review accounts, with their orders from the mall.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { Target } from '@/app/routes';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { Icon } from '@/components/icon';
import { FIGURES } from '@/components/pay/figures';
import { GreenCard } from '@/components/GreenCard';
import { Touch } from '@/components/Touch';

import { type AccountSummary, loadAccountSummary, unknownSummary } from '../accountSummary';
import {
  CardColumns,
  LinkCard,
  MenuGrid,
  type MenuEntry,
  MePage,
  NewsRow,
  openForUser,
} from '../me/parts';

interface State {
  summary: AccountSummary | null;
}

export default class User extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = { summary: null };

  onReturn = () => this.getData();

  private readonly getData = async () => {
    const summary = await loadAccountSummary(this);
    if (summary) this.setState({ summary });
  };

  private readonly open =
    (...target: Target) =>
    () =>
      this.props.navigation.navigate(...target);

  private readonly openForUser =
    (...target: Target) =>
    () =>
      openForUser(this.props.navigation, ...target);

  private readonly entry = (label: string, icon: string, ...target: Target): MenuEntry => ({
    label,
    icon,
    onPress: this.openForUser(...target),
  });

  override render() {
    const summary = this.state.summary ?? unknownSummary();
    const { entry } = this;
    return (
      <MePage
        navigation={this.props.navigation}
        picture={<Icon name="icon-diy-logo" size={36} />}
        name={summary.nickname}
        about={`ID: ${GOD.userinfo.username}`}
        newsIcon="icon-message1"
        settingIcon="icon-setting"
        isLoaded={this.state.summary !== null}
        onRefresh={this.getData}
      >
        <GreenCard>
          <View style={styles.balance}>
            <Touch style={styles.grow} onPress={this.open('Withdrawal')}>
              <Text style={styles.balanceLabel}>账户余额</Text>
              <Text style={[styles.balanceValue, FIGURES]}>{summary.account_money}</Text>
            </Touch>
            <Touch style={styles.records} onPress={this.open('FinanceRecord')}>
              <Text style={styles.recordsText}>财务账单</Text>
            </Touch>
          </View>
        </GreenCard>
        <View style={styles.orders}>
          <Touch style={styles.ordersHead} onPress={this.openForUser('MallOrder', { index: 0 })}>
            <Text style={styles.ordersTitle}>我的订单</Text>
            <Text style={styles.all}>全部订单</Text>
            <Icon name="icon-right" size={12} color={tint.faint} />
          </Touch>
          <MenuGrid
            entries={[
              entry('待付款', 'icon-diy-ForCollection', 'MallOrder', { index: 1 }),
              entry('待发货', 'icon-diy-DropShipping', 'MallOrder', { index: 2 }),
              entry('待收货', 'icon-diy-WaitForReceiving', 'MallOrder', { index: 3 }),
              entry('退款/售后', 'icon-diy-AfterSale', 'MallOrderAfter'),
            ]}
          />
        </View>
        <MenuGrid
          entries={[
            entry('邀请好友', 'icon-diy-gift', 'Invitation'),
            entry('余额提现', 'icon-diy-balance', 'Withdrawal'),
            entry('快捷支付', 'icon-diy-pay-card', 'BankBindCardList'),
            entry('新闻公告', 'icon-diy-news', 'News'),
          ]}
        />
        <NewsRow headlines={summary.newsArray} navigation={this.props.navigation} />
        <CardColumns
          tall={
            <LinkCard
              title="邀请奖励"
              text="分享有礼，邀请共赢"
              picture={{ name: 'icon-diy-gift', size: 120 }}
              onPress={this.openForUser('Invitation')}
            />
          }
        >
          <LinkCard
            title="购物"
            text="让每一分钱花得更值得"
            picture={{ name: 'icon-diy-help', size: 46 }}
            onPress={this.openForUser('Home')}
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

const styles = StyleSheet.create({
  grow: { flex: 1 },
  balance: { flexDirection: 'row', alignItems: 'center', padding: 18 },
  balanceLabel: { fontSize: 12, color: 'rgba(255,255,255,.9)' },
  balanceValue: { marginTop: space.near, fontSize: 26, color: tint.white },
  records: {
    paddingHorizontal: 14,
    paddingVertical: space.near,
    borderRadius: 16,
    backgroundColor: 'rgba(255,255,255,.2)',
  },
  recordsText: { fontSize: 13, color: tint.white },
  orders: { borderRadius: 12, backgroundColor: tint.white },
  ordersHead: { flexDirection: 'row', alignItems: 'center', gap: 2, padding: 14, paddingBottom: 0 },
  ordersTitle: { flex: 1, fontSize: 15, fontWeight: '600', color: tint.ink },
  all: { fontSize: 12, color: tint.faint },
});
