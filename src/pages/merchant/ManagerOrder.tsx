// The sold orders of a merchant's shop, by state.
import { Component, createRef } from 'react';

import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { OrderState } from '@/components/orders/order';
import { OrdersPage } from '@/components/orders/OrdersPage';
import { read } from '@/utils/shape';

import { ManagerOrderList } from './orders/ManagerOrderList';
import { type MerchantOrderCounts, merchantOrderCounts } from './orders/merchantOrder';

const TABS = ['全部', '待发货', '已发货', '已完成', '已退款'];
const STATES = [
  'order_sum',
  OrderState.paid,
  OrderState.sent,
  OrderState.finished,
  OrderState.refunded,
] as const;

export default class ManagerOrder
  extends Component<ScreenProps, MerchantOrderCounts>
  implements ScreenHooks
{
  override state: MerchantOrderCounts = read({}, merchantOrderCounts);

  private readonly page = createRef<OrdersPage>();

  onReturn = () => this.page.current?.refresh();

  override render() {
    const { navigation, route } = this.props;
    const { OrderSum, OrderSum1, OrderSum2, OrderSum3, OrderSum4, OrderSumAsk } = this.state;
    return (
      <OrdersPage
        ref={this.page}
        navigation={navigation}
        title="商户订单管理"
        tabs={TABS}
        index={read(route.params, { index: 0 }).index}
        counts={[OrderSum, OrderSum1, OrderSum2, OrderSum3, OrderSum4]}
        most={99}
        returned={OrderSumAsk}
        onReturned={() => navigation.navigate('ManagerOrderAfter')}
        renderList={(tab, list) => (
          <ManagerOrderList
            {...list}
            type={STATES[tab]!}
            navigation={navigation}
            onSuccess={(counts) => this.setState(counts)}
          />
        )}
      />
    );
  }
}
