// The codes that the user can redeem or give away.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { RecordCard } from '@/components/records/RecordCard';
import { stateDot } from '@/components/records/stateDot';

import { RecordPage } from './records/RecordPage';

export const redeemCode = {
  card_number: '',
  time: '',
  time_use: '',
  state: 0,
  state_show: '',
} as const;

export const redeemCodePage = { cardListArray: [redeemCode] } as const;

export default class RedeemCodeRecord extends Component<ScreenProps> {
  override render() {
    return (
      <RecordPage
        navigation={this.props.navigation}
        title="我的兑换码"
        action="user_card_list"
        page={redeemCodePage}
        identify={({ card_number }) => card_number}
        emptyText="暂无兑换码，成为队长可获得兑换码"
        source={{ title: '成为队长', route: 'VipCaptain' }}
        renderItem={({ item }) => (
          <RecordCard
            lines={[
              { label: '兑 换 码', value: item.card_number, copies: '兑换码已复制到剪切板' },
              { label: '兑换时间', value: item.time },
              { label: '核销时间', value: item.time_use },
              { label: '兑换状态', value: item.state_show, dot: stateDot(item.state) },
            ]}
          />
        )}
      />
    );
  }
}
