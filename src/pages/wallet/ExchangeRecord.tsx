// The Qiv豆 that the user has exchanged for money.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { RecordRow } from '@/components/records/RecordRow';
import { TradeRecordList } from '@/components/records/TradeRecordList';

const exchangeRecord = {
  time: '',
  state: 0,
  run_state_show: '',
  money: '',
  money_in: '',
} as const;

export const exchangePage = { stockListArray: [exchangeRecord] } as const;

const ROW = 66;

export default class ExchangeRecord extends Component<ScreenProps> {
  override render() {
    return (
      <TradeRecordList
        navigation={this.props.navigation}
        title="兑换记录"
        heading="兑换记录"
        action="view_stock_send_list"
        page={exchangePage}
        ItemLayout={ROW}
        renderItem={({ item }) => (
          <RecordRow
            height={ROW}
            title={item.time}
            lines={[]}
            stateText={item.run_state_show}
            state={item.state}
            amounts={[
              ['兑出数量：', item.money],
              ['到账数量：', item.money_in],
            ]}
          />
        )}
      />
    );
  }
}
