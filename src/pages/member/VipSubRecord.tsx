// The memberships that the user has bought.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { RecordCard } from '@/components/records/RecordCard';
import { stateDot } from '@/components/records/stateDot';

import { RecordPage } from './records/RecordPage';

export const subscription = {
  name: '',
  pay_type_name: '',
  price: '',
  date_start: '',
  date_end: '',
  state: 0,
  state_show: '',
} as const;

export const subscriptionPage = { memberListArray: [subscription] } as const;

export default class VipSubRecord extends Component<ScreenProps> {
  override render() {
    return (
      <RecordPage
        navigation={this.props.navigation}
        title="订阅记录"
        action="memer_update_list"
        page={subscriptionPage}
        source={{ title: '订阅会员', route: 'VipOpen', isInHeader: true }}
        renderItem={({ item }) => (
          <RecordCard
            lines={[
              { label: '订阅类型', value: item.name },
              { label: '支付方式', value: item.pay_type_name },
              { label: '订阅价格', value: item.price },
              { label: '开始时间', value: item.date_start },
              { label: '到期时间', value: item.date_end },
              { label: '生效状态', value: item.state_show, dot: stateDot(item.state) },
            ]}
          />
        )}
      />
    );
  }
}
