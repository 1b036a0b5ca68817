// The buyer's orders in one state, page by page. The page around it says when to look again and what to search for.
import { Component, createRef } from 'react';

import { readRecord } from '@/app/server/ask';
import type { Answer } from '@/app/server/Http';
import type { ScreenNavigation } from '@/app/screen';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import { space } from '@/app/look';

import { confirmOnSheet } from './confirmOnSheet';
import { mallOrder, type MallOrderRecord, orderCounts, type OrderCounts } from './order';
import { OrderItem } from './OrderItem';

interface Props {
  /** A state by its number; "" for all. */
  type: number | '';
  navigation: ScreenNavigation;
  /** How many orders there are in each state, as each answer tells. */
  onSuccess(counts: OrderCounts): void;
  /** An order is about to be opened. */
  onReset?(): void;
}

interface State {
  word: string;
}

export class OrderList extends Component<Props, State> {
  override state: State = { word: '' };

  private readonly list = createRef<PagedListHandle<MallOrderRecord>>();

  private readonly reload = () => void this.list.current?.reload();

  /** Loads again, all orders instead of those that were searched for. */
  readonly refresh = () => {
    if (this.state.word !== '') this.setState({ word: '' });
    else this.reload();
  };

  /** The same word again asks again. */
  readonly search = (word: string) => {
    if (word !== this.state.word) this.setState({ word });
    else void this.list.current?.reload(true);
  };

  private readonly open = (item: MallOrderRecord) => {
    this.props.onReset?.();
    this.props.navigation.navigate('OrderDetails', { number: item.number, item });
  };

  private readonly finish = ({ number }: MallOrderRecord) =>
    confirmOnSheet({
      action: 'order_finish',
      name: '确认收货',
      fields: { order_number: number },
      onSuccess: this.reload,
      showRecord: this.reload,
    });

  private readonly takeCounts = (answer: Answer, { success }: { success: boolean }) => {
    if (success) this.props.onSuccess(readRecord(answer, orderCounts));
  };

  private readonly drawOrder = ({ item }: { item: MallOrderRecord }) => (
    <OrderItem item={item} onPress={this.open} onChecked={this.finish} />
  );

  override render() {
    return (
      <PagedList
        ref={this.list}
        action="order_list"
        fields={{ state: this.props.type }}
        word={this.state.word}
        rows="orderListArray"
        row={mallOrder}
        refusal={null}
        ListLoadDataText="订单加载中"
        ListEmptyComponentText="暂无相关订单"
        ListLoadComponentIcon={{ name: 'icon-df-diy-empty-order', width: 107 }}
        contentContainerStyle={{ paddingBottom: space.apart }}
        renderItem={this.drawOrder}
        onAnswer={this.takeCounts}
      />
    );
  }
}
