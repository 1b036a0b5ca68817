// The earnings of a merchant's shop and their withdrawals.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import { fittingFigures } from '@/components/pay/figures';
import { RecordRow } from '@/components/records/RecordRow';
import { TradeRecordList } from '@/components/records/TradeRecordList';
import { CardFigure, FAINT_WHITE, GreenCard } from '@/components/GreenCard';
import { Touch } from '@/components/Touch';
import { read, type Told } from '@/utils/shape';

import { amountColor, tradeType } from './office/ledger';

/** What the list's answer contains besides the rows. */
export const shopAccount = {
  money_shop: '0.00',
  money_shop_out_wait: '0.00',
  money_shop_out_ok: '0.00',
  tradeTypeArray: [tradeType],
} as const;

const shopLedgerEntry = {
  type: '',
  time: '',
  state_show: '',
  state: 0,
  amount: '',
  sz: 0,
  /** Label of the second amount. */
  txt: '',
  poundage: '',
  new_money: '',
} as const;

export const shopLedgerPage = { outputListArray: [shopLedgerEntry] } as const;

const ROW = 80;
const UNKNOWN = '--';

export default class MerchantClearingenCenter extends Component<
  ScreenProps,
  Told<typeof shopAccount>
> {
  static readonly SAFE_VIEW = tint.white;

  override state = {
    ...read({}, shopAccount),
    money_shop: UNKNOWN,
    money_shop_out_wait: UNKNOWN,
    money_shop_out_ok: UNKNOWN,
  };

  override render() {
    const { navigation } = this.props;
    return (
      <TradeRecordList
        navigation={navigation}
        title="商家结算中心"
        top={this.renderCard()}
        heading="商家结算账单"
        tradeTypeGroup={this.state.tradeTypeArray}
        action="shop_output_list"
        fields={({ type, date, date2 }) => ({ type, date, date2 })}
        page={shopLedgerPage}
        onAnswer={(answer) => this.setState(readRecord(answer, shopAccount))}
        EmptyMarginTop={100}
        ItemLayout={ROW}
        renderItem={({ item }) => (
          <RecordRow
            height={ROW}
            title={item.type}
            lines={[item.time]}
            stateText={item.state_show}
            state={item.state}
            amounts={[
              ['数量：', item.amount],
              [item.txt, `${item.poundage}元`],
              ['余额：', `${item.new_money}元`],
            ]}
            color={amountColor(item.sz)}
          />
        )}
      />
    );
  }

  private renderCard() {
    const { money_shop, money_shop_out_wait, money_shop_out_ok } = this.state;
    return (
      <View style={styles.card}>
        <GreenCard>
          <View style={styles.balance}>
            <View style={styles.texts}>
              <Text style={styles.label}>当前可用余额（元）</Text>
              <Text numberOfLines={1} style={[styles.money, fittingFigures(money_shop, 32, 170)]}>
                {money_shop}
              </Text>
            </View>
            <Touch
              style={styles.button}
              onPress={() => this.props.navigation.navigate('Withdrawal')}
            >
              <Text style={[styles.buttonText, { color: GOD.Theme.theme }]}>提现</Text>
            </Touch>
          </View>
          <View style={styles.figures}>
            <CardFigure label="提现中" value={money_shop_out_wait} style={styles.figure} />
            <CardFigure label="已提现" value={money_shop_out_ok} style={styles.figure} />
          </View>
        </GreenCard>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  card: { padding: space.apart },
  balance: { flexDirection: 'row', alignItems: 'center', gap: space.apart, padding: space.edge },
  texts: { flex: 1, gap: space.tight },
  label: { fontSize: 13, color: FAINT_WHITE },
  money: { lineHeight: 42, color: tint.white },
  button: { paddingHorizontal: 20, borderRadius: 16, backgroundColor: tint.white },
  buttonText: { fontSize: 14, lineHeight: 32, fontWeight: '600' },
  figures: {
    flexDirection: 'row',
    marginHorizontal: space.edge,
    paddingVertical: space.apart,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: 'rgba(255,255,255,.4)',
  },
  figure: { flex: 1 },
});
