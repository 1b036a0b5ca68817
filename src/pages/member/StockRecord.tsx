// The shares that the user has received.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { RecordCard } from '@/components/records/RecordCard';
import { stateDot } from '@/components/records/stateDot';

import { RecordPage } from './records/RecordPage';

const stockGrant = { name: '', card_sum: '', time: '', state: 0, state_show: '' } as const;

export const stockGrantPage = { stockListArray: [stockGrant] } as const;

export default class StockRecord extends Component<ScreenProps> {
  override render() {
    return (
      <RecordPage
        navigation={this.props.navigation}
        title="股权记录"
        action="user_stock_list"
        page={stockGrantPage}
        source={{ title: '成为队长', route: 'VipCaptain' }}
        renderItem={({ item }) => (
          <RecordCard
            lines={[
              { label: '名称', value: item.name },
              { label: '数量', value: item.card_sum },
              { label: '时间', value: item.time },
              { label: '状态', value: item.state_show, dot: stateDot(item.state) },
            ]}
          />
        )}
      />
    );
  }
}
