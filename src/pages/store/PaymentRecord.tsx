// The user's payments at shops.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { fittingFigures } from '@/components/pay/figures';
import { TradeRecordList } from '@/components/records/TradeRecordList';
import { Touch } from '@/components/Touch';
import type { Told } from '@/utils/shape';

export const consumptionRecord = {
  name: '',
  time: '',
  shop_user_id: '',
  order_money: '',
  pay_type_show: '',
  benefit_show: '',
  buy_get_bouns: '',
} as const;

export const consumptionPage = { orderListArray: [consumptionRecord] } as const;

export default class PaymentRecord extends Component<ScreenProps> {
  override render() {
    return (
      <TradeRecordList
        navigation={this.props.navigation}
        title="消费账单"
        action="red_order_pay"
        page={consumptionPage}
        ListLoadComponentIcon={EMPTY}
        style={styles.list}
        renderItem={renderRecord}
      />
    );
  }
}

const EMPTY = { name: 'icon-empty', width: 80 };

function renderRecord({ item }: { item: Told<typeof consumptionRecord> }) {
  const money = `${item.order_money}元`;
  const values = [
    ['付款数量：', money, [styles.money, fittingFigures(money, 13, MONEY_ROOM)]],
    ['付款方式：', item.pay_type_show],
    ['赠送积分：', item.benefit_show],
    ['奖励积分：', `${item.buy_get_bouns}积分`, styles.reward],
  ] as const;
  return (
    // A record reacts to touches but opens nothing, so the Tab key skips it.
    <Touch disabled={false} tabIndex={-1} style={styles.record}>
      <View style={styles.shop}>
        <Text numberOfLines={2} style={styles.name}>
          {item.name}
        </Text>
        <Text style={styles.line}>{item.time}</Text>
        <Text style={styles.line}>商户ID: {item.shop_user_id}</Text>
      </View>
      <View style={styles.values}>
        {values.map(([label, value, look]) => (
          <View key={label} style={styles.value}>
            <Text style={[styles.line, styles.label]}>{label}</Text>
            <Text style={[styles.line, styles.text, look]}>{value}</Text>
          </View>
        ))}
      </View>
    </Touch>
  );
}

const MONEY_ROOM = 80;

const styles = StyleSheet.create({
  list: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: tint.line },
  record: {
    flexDirection: 'row',
    gap: space.apart,
    marginHorizontal: space.edge,
    paddingVertical: space.apart,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  shop: { flex: 1 },
  name: { fontSize: 15, lineHeight: 20, fontWeight: '600', color: tint.ink },
  line: { fontSize: 12, lineHeight: 20, color: tint.faint },
  values: { width: '50%' },
  value: { flexDirection: 'row', justifyContent: 'space-between' },
  label: { flexShrink: 0 },
  text: { flex: 1, minWidth: 0, textAlign: 'right', color: tint.soft },
  money: { fontWeight: '600', color: tint.red },
  reward: { color: tint.link },
});
