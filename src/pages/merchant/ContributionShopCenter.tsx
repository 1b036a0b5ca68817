// A merchant's points and their history.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import { TradeRecordList } from '@/components/records/TradeRecordList';
import { read, type Told } from '@/utils/shape';

import { amountColor, tradeType } from './office/ledger';
import { Figures, OfficeCard } from './office/OfficeCard';
import { openRules } from './office/openRules';

/** What the list's answer contains besides the rows. */
export const contributionSummary = {
  my_all_get: '',
  my_today_get: '',
  my_last_get_bouns: '',
  bouns_tips: '',
  tradeTypeArray: [tradeType],
} as const;

const contributionRecord = {
  name: '',
  coin_sum_now: '',
  sz: 0,
  time: '',
  state_show: '',
} as const;

export const contributionPage = { resultDataArray: [contributionRecord] } as const;

const ROW = 72;
const UNKNOWN = '--';

export default class ContributionShopCenter extends Component<
  ScreenProps,
  Told<typeof contributionSummary>
> {
  override state = {
    ...read({}, contributionSummary),
    my_all_get: UNKNOWN,
    my_today_get: UNKNOWN,
    my_last_get_bouns: UNKNOWN,
  };

  override render() {
    const { my_all_get, my_today_get, my_last_get_bouns, bouns_tips } = this.state;
    return (
      <TradeRecordList
        navigation={this.props.navigation}
        title="商企积分"
        top={
          <View style={styles.card}>
            <OfficeCard
              title="商企积分"
              tag="积分规则"
              onTag={bouns_tips === '' ? undefined : () => openRules('积分规则', bouns_tips)}
            >
              <Figures
                figures={[
                  ['积分余额', my_all_get],
                  ['今日结算', my_today_get],
                  ['累计结算', my_last_get_bouns],
                ]}
              />
            </OfficeCard>
          </View>
        }
        heading="我的商企积分"
        tradeTypeGroup={this.state.tradeTypeArray}
        action="view_contribution_list_shop"
        fields={({ type, date, date2 }) => ({ type, trade_type: 'dian', date, date2 })}
        page={contributionPage}
        onAnswer={(answer) => this.setState(readRecord(answer, contributionSummary))}
        EmptyMarginTop={100}
        ItemLayout={ROW}
        renderItem={({ item }) => <PointsRow record={item} />}
      />
    );
  }
}

const PointsRow = ({ record }: { record: Told<typeof contributionRecord> }) => (
  <View style={styles.row}>
    <View style={styles.line}>
      <Text numberOfLines={1} style={styles.name}>
        {record.name}
      </Text>
      <Text style={[styles.amount, { color: amountColor(record.sz) }]}>
        {record.coin_sum_now} 积分
      </Text>
    </View>
    <View style={styles.line}>
      <Text style={styles.small}>{record.time}</Text>
      <Text numberOfLines={1} style={[styles.small, styles.state]}>
        {record.state_show}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: { padding: space.apart },
  row: {
    height: ROW,
    justifyContent: 'center',
    gap: space.tight,
    marginHorizontal: space.edge,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: space.apart },
  name: { flexShrink: 1, fontSize: 15, lineHeight: 22, fontWeight: '600', color: tint.ink },
  amount: { flexShrink: 0, fontSize: 15, lineHeight: 22, fontWeight: '600' },
  small: { flexShrink: 0, fontSize: 12, lineHeight: 18, color: tint.faint },
  state: { flexShrink: 1 },
});
