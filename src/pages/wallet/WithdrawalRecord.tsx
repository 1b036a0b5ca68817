// The user's withdrawals to bank cards, and the state of each.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { RecordRow } from '@/components/records/RecordRow';
import { TradeRecordList } from '@/components/records/TradeRecordList';

const withdrawalRecord = {
  type: '',
  time: '',
  bank_name: '',
  bank_number: '',
  state_show: '',
  state: 0,
  amount: '',
  fee: '',
  /** Unit of the fee. */
  type_txt4: '',
} as const;

export const withdrawalPage = { outputListArray: [withdrawalRecord] } as const;

const ROW = 96;

export default class WithdrawalRecord extends Component<ScreenProps> {
  override render() {
    return (
      <TradeRecordList
        navigation={this.props.navigation}
        title="提现记录"
        heading="我的提现记录"
        action="user_output_list"
        fields={({ date, date2, type }) => ({ date, date2, type, trade_type: 'money' })}
        page={withdrawalPage}
        renderItem={({ item }) => (
          <RecordRow
            height={ROW}
            title={item.type}
            lines={[item.time, `${item.bank_name}(${item.bank_number})`]}
            stateText={item.state_show}
            state={item.state}
            amounts={[
              ['提现数量：', item.amount],
              ['提现费用：', item.fee + item.type_txt4],
            ]}
          />
        )}
      />
    );
  }
}
