// The coins sent to the user's deposit address, and the state of each transfer.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { RecordRow } from '@/components/records/RecordRow';
import { TradeRecordList } from '@/components/records/TradeRecordList';
import { read } from '@/utils/shape';

const depositRecord = {
  coin_type: '',
  time: '',
  state: 0,
  state_txt: '',
  /** The amount sent, and the amount added to the balance. */
  for_usd: '',
  amount: '',
  confirmations: '',
} as const;

export const depositPage = { inputListArray: [depositRecord] } as const;

const ROW = 80;

export default class DepositRecord extends Component<ScreenProps> {
  static readonly SUBJECT = 'coin';

  private readonly coin = read(this.props.route.params, { coin: '' }).coin;

  override render() {
    return (
      <TradeRecordList
        navigation={this.props.navigation}
        title="充值记录"
        action="user_input_list"
        fields={({ date, date2, type }) => ({ date, date2, type, coin: this.coin })}
        page={depositPage}
        ItemLayout={ROW}
        renderItem={({ item }) => (
          <RecordRow
            height={ROW}
            title={`${item.coin_type}充值`}
            lines={[item.time]}
            stateText={item.state_txt}
            state={item.state}
            color="#00C986"
            amounts={[
              ['充值数量：', item.for_usd],
              ['到账余额：', item.amount],
              ['确认次数：', item.confirmations],
            ]}
          />
        )}
      />
    );
  }
}
