// The user's orders in one state, page by page.
import { Component, createRef } from 'react';

import { readRecord } from '@/app/server/ask';
import type { Answer } from '@/app/server/Http';
import { orderList } from '@/components/orders/orderLook';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';

import { ThirdOrderItem } from './ThirdOrderItem';
import {
  type UnionOrder,
  unionOrderCounts,
  type UnionOrderCounts,
  unionOrderPage,
} from './unionOrder';

interface Props {
  /** Number of the state; "" for all. */
  type: number | '';
  /** Called after each answer, with the number of orders in each state. */
  onSuccess(counts: UnionOrderCounts): void;
}

export class ThirdOrderList extends Component<Props> {
  private readonly list = createRef<PagedListHandle<UnionOrder>>();

  readonly onReturn = () => this.list.current?.reload();

  private readonly takeCounts = (answer: Answer) =>
    this.props.onSuccess(readRecord(answer, unionOrderCounts));

  override render() {
    return (
      <PagedList
        {...orderList}
        ref={this.list}
        action="union_order_list"
        fields={{ state: this.props.type, word: '' }}
        page={unionOrderPage}
        ListLoadComponentIcon={{ name: 'icon-diy-order-empty', width: 107 }}
        renderItem={renderOrder}
        onAnswer={this.takeCounts}
      />
    );
  }
}

const renderOrder = ({ item }: { item: UnionOrder }) => <ThirdOrderItem item={item} />;
