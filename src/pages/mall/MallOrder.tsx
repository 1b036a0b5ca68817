// The user's orders in the mall, by state.
import { Component, createRef } from 'react';

import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { OrderState } from '@/components/orders/order';
import { OrdersPage } from '@/components/orders/OrdersPage';
import { read } from '@/utils/shape';

import { orderCounts, type OrderCounts } from './orders/mallOrder';
import { OrderList } from './orders/OrderList';

const TABS = ['全部', '待支付', '待发货', '待收货', '已完成'];
const STATES = [
  '',
  OrderState.unpaid,
  OrderState.paid,
  OrderState.sent,
  OrderState.finished,
] as const;

export default class MallOrder extends Component<ScreenProps, OrderCounts> implements ScreenHooks {
  override state: OrderCounts = read({}, orderCounts);

  private readonly page = createRef<OrdersPage>();

  onReturn = () => this.page.current?.refresh();

  override render() {
    const { navigation, route } = this.props;
    const { OrderSum0, OrderSum1, OrderSum2, OrderSum3, OrderSum4 } = this.state;
    return (
      <OrdersPage
        ref={this.page}
        navigation={navigation}
        title="Qiv商城订单"
        tabs={TABS}
        index={read(route.params, { index: 0 }).index}
        // The tab of all orders shows no count.
        counts={[0, OrderSum0, OrderSum1, OrderSum2, OrderSum3]}
        most={99}
        returned={OrderSum4}
        onReturned={() => navigation.navigate('MallOrderAfter')}
        renderList={(tab, list) => (
          <OrderList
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
