// All movements of the user's money.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import { RecordRow } from '@/components/records/RecordRow';
import { TradeRecordList } from '@/components/records/TradeRecordList';
import { read } from '@/utils/shape';

/** The list's answer also contains the name of the account. */
export const account = { money_name: '' } as const;

const financeRecord = {
  name: '',
  time: '',
  state_txt: '',
  state: 0,
  coin_sum_now: '',
  fee: '',
  /** The balance after the movement. */
  trade_view: '',
} as const;

export const financePage = { resultData: [financeRecord] } as const;

const ROW = 96;

export default class FinanceRecord extends Component<ScreenProps, { money_name: string }> {
  static readonly SUBJECT = 'type';

  override state = { money_name: '' };

  private readonly type = read(this.props.route.params, { type: '' }).type;

  override render() {
    const title = `${this.state.money_name}财务记录`;
    return (
      <TradeRecordList
        navigation={this.props.navigation}
        title={title}
        heading={title}
        action="view_trade_list"
        fields={({ date, date2 }) => ({ type: this.type, date, date2 })}
        page={financePage}
        onAnswer={(answer) => this.setState(readRecord(answer, account))}
        ItemLayout={ROW}
        renderItem={({ item }) => (
          <RecordRow
            height={ROW}
            title={item.name}
            lines={[item.time]}
            stateText={item.state_txt}
            state={item.state}
            amounts={[
              ['数量：', item.coin_sum_now],
              ['手续费：', item.fee],
              ['余额：', item.trade_view],
            ]}
          />
        )}
      />
    );
  }
}
