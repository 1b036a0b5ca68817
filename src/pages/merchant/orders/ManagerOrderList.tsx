// The orders of a merchant's shop in one state.
import type { Ref } from 'react';

import type { ScreenNavigation } from '@/app/screen';
import { PagedOrders, type PagedOrdersHandle } from '@/components/orders/PagedOrders';

import { ManagerOrderItem } from './ManagerOrderItem';
import { merchantOrderCounts, type MerchantOrderCounts, merchantOrderPage } from './merchantOrder';

interface Props {
  ref?: Ref<PagedOrdersHandle>;
  /** "order_sum": all states. */
  type: number | 'order_sum';
  navigation: ScreenNavigation;
  onSuccess(counts: MerchantOrderCounts): void;
  /** Called before an order is opened. */
  onReset?(): void;
}

export const ManagerOrderList = ({ ref, type, navigation, onSuccess, onReset }: Props) => (
  <PagedOrders
    ref={ref}
    action="order_manager_list"
    state={type}
    page={merchantOrderPage}
    counts={merchantOrderCounts}
    onCounts={onSuccess}
    icon="icon-diy-order-empty"
    renderOrder={(order) => (
      <ManagerOrderItem
        item={order}
        type={type}
        onPress={(item) => {
          onReset?.();
          navigation.navigate('ManagerOrderDetail', { number: item.number, item });
        }}
      />
    )}
  />
);
