// The buyer's orders in one state.
import type { Ref } from 'react';

import type { ScreenNavigation } from '@/app/screen';
import { PagedOrders, type PagedOrdersHandle } from '@/components/orders/PagedOrders';

import { confirmOnSheet } from './confirmOnSheet';
import { mallOrderPage, orderCounts, type OrderCounts } from './mallOrder';
import { OrderItem } from './OrderItem';

interface Props {
  ref?: Ref<PagedOrdersHandle>;
  /** Number of the state; "" for all. */
  type: number | '';
  navigation: ScreenNavigation;
  onSuccess(counts: OrderCounts): void;
  /** Called before an order is opened. */
  onReset?(): void;
}

export const OrderList = ({ ref, type, navigation, onSuccess, onReset }: Props) => (
  <PagedOrders
    ref={ref}
    action="order_list"
    state={type}
    page={mallOrderPage}
    counts={orderCounts}
    onCounts={onSuccess}
    icon="icon-df-diy-empty-order"
    renderOrder={(order, reload) => (
      <OrderItem
        item={order}
        onPress={(item) => {
          onReset?.();
          navigation.navigate('OrderDetails', { number: item.number, item });
        }}
        onChecked={({ number }) =>
          confirmOnSheet({
            action: 'order_finish',
            name: '确认收货',
            fields: { order_number: number },
            showRecord: reload,
          })
        }
      />
    )}
  />
);
