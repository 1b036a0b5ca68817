// The Qiv豆 that the user has exchanged for shares.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { RecordRow } from '@/components/records/RecordRow';
import { TradeRecordList } from '@/components/records/TradeRecordList';

const stockExchangeRecord = {
  time: '',
  state: 0,
  run_state_show: '',
  money: '',
  /** Number of shares, and the price of one. */
  stock: '',
  price: '',
} as const;

export const stockExchangePage = { stockListArray: [stockExchangeRecord] } as const;

const ROW = 76;

export default class ExchangeStockRecord extends Component<ScreenProps> {
  override render() {
    return (
      <TradeRecordList
        navigation={this.props.navigation}
        title="转股记录"
        heading="转股记录"
        action="view_stock_gu_list"
        fields={({ date, date2 }) => ({ date, date2 })}
        page={stockExchangePage}
        ItemLayout={ROW}
        renderItem={({ item }) => (
          <RecordRow
            height={ROW}
            title={item.time}
            lines={[]}
            stateText={item.run_state_show}
            state={item.state}
            amounts={[
              ['兑出Qiv豆：', item.money],
              ['到账股数：', item.stock],
              ['转股股价：', item.price],
            ]}
          />
        )}
      />
    );
  }
}
