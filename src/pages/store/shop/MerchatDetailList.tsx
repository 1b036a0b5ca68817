// The goods of one kind that an online shop sells.
import { Component, createRef } from 'react';

import { leavePage, type ScreenProps } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import type { Answer } from '@/app/server/Http';
import type { GoodsCard } from '@/components/goods/goods';
import { GoodsCell } from '@/components/goods/GoodsCell';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';
import type { Told } from '@/utils/shape';

import { shopDetail, shopNumberOf } from './shopDetail';
import { shopGrid } from './shopGrid';

const { shop_banner_show, shop_name, shop_vip } = shopDetail;

/** The fields that the head of the page shows. */
export const shopHead = {
  shop_banner_show,
  shop_name,
  shop_vip,
  shop_address_show: '',
} as const;

interface Props extends ScreenProps {
  /** Number of the kind; "" for all. */
  type: number | '';
  onSuccess(head: Told<typeof shopHead>): void;
}

export class MerchatDetailList extends Component<Props> {
  private readonly list = createRef<PagedListHandle<GoodsCard>>();

  /** Called by the page when the user returns. */
  onReturn = () => this.list.current?.reload();

  private readonly takeAnswer = (answer: Answer) =>
    this.props.onSuccess(readRecord(answer, shopHead));

  /** Called if the server refuses the shop. Does nothing if the user has already left the page. */
  private readonly leave = () => leavePage(this.props.navigation);

  override render() {
    const { type, route } = this.props;
    const number = shopNumberOf(route);
    return (
      <PagedList
        {...shopGrid}
        ref={this.list}
        fields={{ shop_number: number, type }}
        placeholderTag={`store2-goods-list-${type}-${number}`}
        onAnswer={this.takeAnswer}
        onRefusal={this.leave}
        renderItem={({ item, index }) => (
          <GoodsCell hasGiftMark hasPoints item={item} index={index} />
        )}
      />
    );
  }
}
