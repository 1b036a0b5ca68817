import { Text } from 'react-native';

import { RecordRow } from '@/components/records/RecordRow';
import { TradeRecordList } from '@/components/records/TradeRecordList';

const record = { name: '', time: '', state_txt: '', state: 0, coin_sum_now: '' } as const;
const recordPage = { resultData: [record] } as const;

const KINDS = [
  { name: '充值', number: '1' },
  { name: '提现', number: '2' },
];

export default function Records() {
  return (
    <TradeRecordList
      navigation={{ goBack() {}, isFocused: () => true }}
      title="商家结算中心"
      heading="商家结算账单"
      top={<Text>当前可用余额</Text>}
      tradeTypeGroup={KINDS}
      action="view_trade_list"
      fields={({ date, date2, type }) => ({ date, date2, type })}
      page={recordPage}
      renderItem={({ item }) => (
        <RecordRow
          height={80}
          title={item.name}
          lines={[item.time]}
          stateText={item.state_txt}
          state={item.state}
          amounts={[['数量：', item.coin_sum_now]]}
        />
      )}
    />
  );
}
