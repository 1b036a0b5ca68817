// The reduced me page of review accounts, turned towards the mall.
import { Component } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { PullScroll } from '@/components/page/PullScroll';
import { FIGURES } from '@/components/pay/figures';

import { type AccountSummary, headlinesOf, loadAccountSummary } from '../accountSummary';
import { cardGap, LinkCard, MenuGrid, NewsRow, openForUser, Watermark } from '../me/parts';

interface State {
  summary: AccountSummary;
}

export default class User extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = {
    summary: { account_money: '0.00', nickname: GOD.userinfo.username },
  };

  private isShownBefore = false;

  override componentDidMount() {
    GOD.fn.loading.show();
    void this.getData();
  }

  onListenerFocus() {
    if (this.isShownBefore) void this.getData();
    this.isShownBefore = true;
  }

  private readonly getData = async () => {
    const summary = await loadAccountSummary();
    if (summary) this.setState({ summary });
  };

  private readonly open = (route: string) => () => this.props.navigation.navigate(route);

  private readonly openForUser = (route: string, params?: object) => () =>
    openForUser(this.props.navigation, route, params);

  override render() {
    const { summary } = this.state;
    const { openForUser: guarded } = this;
    return (
      <View style={styles.page}>
        <Watermark />
        <HeaderBar
          theme="transparent"
          barFlex={[7, 0, 3]}
          leftOnPress={this.open('PersonalSet')}
          leftBar={
            <View style={styles.profile}>
              <Icon name="icon-diy-logo" size={36} />
              <View style={styles.shrink}>
                <Text numberOfLines={1} style={styles.name}>
                  {summary.nickname}
                </Text>
                <Text style={styles.id}>ID: {GOD.userinfo.username}</Text>
              </View>
            </View>
          }
          rightBar={
            <View style={styles.headerIcons}>
              <Pressable accessibilityLabel="新闻公告" onPress={this.open('News')}>
                <Icon name="icon-message1" size={22} color="#1f2329" />
              </Pressable>
              <Pressable accessibilityLabel="账户设置" onPress={this.open('Setting')}>
                <Icon name="icon-setting" size={22} color="#1f2329" />
              </Pressable>
            </View>
          }
        />
        <PullScroll onRefresh={this.getData} contentContainerStyle={styles.content}>
          <View style={styles.balance}>
            <Pressable
              accessibilityRole="button"
              style={styles.grow}
              onPress={this.open('Withdrawal')}
            >
              <Text style={styles.balanceLabel}>账户余额</Text>
              <Text style={[styles.balanceValue, FIGURES]}>{summary.account_money}</Text>
            </Pressable>
            <Pressable
              accessibilityRole="button"
              style={styles.records}
              onPress={this.open('FinanceRecord')}
            >
              <Text style={styles.recordsText}>财务账单</Text>
            </Pressable>
          </View>
          <View style={styles.orders}>
            <Pressable style={styles.ordersHead} onPress={guarded('MallOrder', { index: 0 })}>
              <Text style={styles.ordersTitle}>我的订单</Text>
              <Text style={styles.all}>全部订单</Text>
              <Icon name="icon-right" size={12} color="#8a8f99" />
            </Pressable>
            <MenuGrid
              entries={[
                {
                  label: '待付款',
                  icon: 'icon-diy-ForCollection',
                  onPress: guarded('MallOrder', { index: 1 }),
                },
                {
                  label: '待发货',
                  icon: 'icon-diy-DropShipping',
                  onPress: guarded('MallOrder', { index: 2 }),
                },
                {
                  label: '待收货',
                  icon: 'icon-diy-WaitForReceiving',
                  onPress: guarded('MallOrder', { index: 3 }),
                },
                {
                  label: '退款/售后',
                  icon: 'icon-diy-AfterSale',
                  onPress: guarded('MallOrderAfter'),
                },
              ]}
            />
          </View>
          <MenuGrid
            entries={[
              { label: '邀请好友', icon: 'icon-diy-gift', onPress: guarded('Invitation') },
              { label: '余额提现', icon: 'icon-diy-balance', onPress: guarded('Withdrawal') },
              {
                label: '快捷支付',
                icon: 'icon-diy-pay-card',
                onPress: guarded('BankBindCardList'),
              },
              { label: '新闻公告', icon: 'icon-diy-news', onPress: guarded('News') },
            ]}
          />
          <NewsRow headlines={headlinesOf(summary)} navigation={this.props.navigation} />
          <View style={styles.cards}>
            <LinkCard
              title="邀请奖励"
              text="分享有礼，邀请共赢"
              picture={{ name: 'icon-diy-gift', size: 110 }}
              onPress={guarded('Invitation')}
            />
            <View style={styles.column}>
              <LinkCard
                title="购物"
                text="让每一分钱花得更值得"
                picture={{ name: 'icon-diy-help', width: 44 }}
                onPress={guarded('Home')}
                style={styles.small}
              />
              <LinkCard
                title="联系客服"
                text="快速响应，解决问题"
                picture={{ name: 'icon-help4', size: 42 }}
                onPress={guarded('CustomerService')}
                style={styles.small}
              />
            </View>
          </View>
        </PullScroll>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { padding: cardGap, gap: cardGap },
  grow: { flex: 1 },
  shrink: { flexShrink: 1 },
  headerIcons: { flexDirection: 'row', gap: 18 },
  profile: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { fontSize: 15, fontWeight: '600', color: '#1f2329' },
  id: { fontSize: 11, color: '#5f6670' },
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: 18,
    borderRadius: 12,
    backgroundColor: '#07c160',
  },
  balanceLabel: { fontSize: 12, color: 'rgba(255,255,255,.9)' },
  balanceValue: { marginTop: 6, fontSize: 26, color: '#fff' },
  records: {
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 16,
    backgroundColor: 'rgba(255,255,255,.2)',
  },
  recordsText: { fontSize: 13, color: '#fff' },
  orders: { borderRadius: 12, backgroundColor: '#fff' },
  ordersHead: { flexDirection: 'row', alignItems: 'center', gap: 2, padding: 14, paddingBottom: 0 },
  ordersTitle: { flex: 1, fontSize: 15, fontWeight: '600', color: '#1f2329' },
  all: { fontSize: 12, color: '#8a8f99' },
  cards: { flexDirection: 'row', gap: cardGap },
  column: { flex: 1, gap: cardGap },
  small: { minHeight: 84 },
});
