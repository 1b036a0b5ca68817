// The virtual shares of a merchant's shop: their value, and how many the company buys back.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { openNamedRoute } from '@/app/routes';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { isVerified } from '@/app/session/identity';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { PullScroll } from '@/components/screen/PullScroll';
import { Touch } from '@/components/Touch';
import type { Told } from '@/utils/shape';

import { buyBackShares } from './office/buyBack';
import { BuyBackBar } from './office/BuyBackBar';
import { Figures, OfficeCard } from './office/OfficeCard';
import { openRules } from './office/openRules';

export const phantomStock = {
  gu_money: '',
  gu_sum: '',
  gu_last_get: '',
  gu_all_get: '',
  /** Value of one share. */
  Price: '',
  pross_have_back: '0',
  pross_wait_back: '0',
  pross_time: '',
  gu_rule: '',
} as const;

const SHOP_SHARES = { trade_type: 'shop_gu' };

interface State {
  /** null until loaded. */
  stock: Told<typeof phantomStock> | null;
}

export default class PhantomStockShopCenter
  extends Component<ScreenProps, State>
  implements ScreenHooks
{
  override state: State = { stock: null };

  onReturn = () => this.getData();

  private readonly getData = async () => {
    const stock = await loadFor(this, 'view_gu_info_shop', {}, phantomStock);
    if (stock) this.setState({ stock });
  };

  private readonly sellBack = async () => {
    if (await isVerified()) openNamedRoute('BuyBack', SHOP_SHARES);
  };

  private readonly openRecords = () => openNamedRoute('PhantomStockRecord', SHOP_SHARES);

  private readonly openForced = async () => {
    if (!(await isVerified())) return;
    openNamedRoute('PhantomStockForceRecord', { ...SHOP_SHARES, from: 'PhantomStockShopCenter' });
  };

  override render() {
    const { stock } = this.state;
    return (
      <View style={styles.page}>
        <HeaderBar navigation={this.props.navigation} centerTitle="商家虚拟股" />
        {stock ? this.renderStock(stock) : <FirstLoad load={this.getData} />}
      </View>
    );
  }

  private renderStock(stock: Told<typeof phantomStock>) {
    return (
      <PullScroll onRefresh={this.getData} contentContainerStyle={styles.content}>
        <OfficeCard
          title="商家虚拟股"
          tag="虚拟股规则"
          onTag={() => openRules('虚拟股规则', stock.gu_rule)}
        >
          <Figures
            room={130}
            figures={[
              ['余额总价值(元)', stock.gu_money],
              ['虚拟股余额(股)', stock.gu_sum],
            ]}
          />
          <Figures
            room={130}
            figures={[
              ['今日获得虚拟股(股)', stock.gu_last_get],
              ['累积获得虚拟股(股)', stock.gu_all_get],
            ]}
          />
          <View style={styles.buttons}>
            <CardButton title="虚拟股回购" onPress={() => void this.sellBack()} />
            <CardButton title="商家虚拟股账单" onPress={this.openRecords} />
            <CardButton title="强制回购" onPress={() => void this.openForced()} />
          </View>
        </OfficeCard>
        <View style={styles.market}>
          <View style={styles.head}>
            <Icon name="icon-diy-manager" size={20} />
            <Text style={styles.title}>市场行情</Text>
          </View>
          <Figures
            isDark
            room={130}
            figures={[
              ['当前价(元)', stock.Price],
              ['发行总量(股)', '500万'],
            ]}
          />
          <View style={styles.curve} />
          <Text style={styles.caption}>虚拟股价波动曲线图(元)</Text>
          <Figures
            isDark
            figures={[
              ['已回购虚拟股(股)', stock.pross_have_back],
              ['下次强制回购时间点', stock.pross_time],
              ['待回购虚拟股(股)', stock.pross_wait_back],
            ]}
          />
          <BuyBackBar {...buyBackShares(stock.pross_have_back, stock.pross_wait_back)} />
        </View>
      </PullScroll>
    );
  }
}

const CardButton = ({ title, onPress }: { title: string; onPress(): void }) => (
  <Touch style={styles.button} onPress={onPress}>
    <Text numberOfLines={1} style={styles.buttonText}>
      {title}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: space.apart, padding: space.apart },
  buttons: { flexDirection: 'row', gap: space.near },
  button: {
    flexGrow: 1,
    flexShrink: 1,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.tight,
    borderRadius: 17,
    backgroundColor: 'rgba(255,255,255,.2)',
  },
  buttonText: { fontSize: 12, color: tint.white },
  market: {
    gap: space.edge,
    padding: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: tint.ink },
  curve: { height: 130, borderRadius: 8, backgroundColor: tint.panel },
  caption: { marginTop: -space.near, textAlign: 'center', fontSize: 12, color: tint.faint },
});
