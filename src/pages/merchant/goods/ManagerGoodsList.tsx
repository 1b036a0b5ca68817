// The merchant's products in one tab, and the actions on them.
import { Component, createRef } from 'react';

import { space } from '@/app/look';
import type { ScreenNavigation } from '@/app/screen';
import { readRecord } from '@/app/server/ask';
import type { Answer, Fields } from '@/app/server/Http';
import { isGone, isListed } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import { Confirm } from '@/components/popup/Confirm';
import { PagedList, type PagedListHandle } from '@/components/RefreshList';

import { ManagerGoodsItem } from './ManagerGoodsItem';
import {
  type GoodsCounters,
  goodsCounters,
  GoodsState,
  merchantGoodsPage,
  type MerchantGoodsRow,
} from './merchantGoods';

interface Props {
  /** Request fields that select the products of the tab. */
  filter: Fields;
  navigation: ScreenNavigation;
  /** Called after every answer, with the number of products in each tab. */
  onSuccess(counters: GoodsCounters): void;
  /** A product has left its tab. */
  onChange(): void;
}

export class ManagerGoodsList extends Component<Props> {
  private readonly list = createRef<PagedListHandle<MerchantGoodsRow>>();

  readonly reload = () => void this.list.current?.reload();

  /** Both actions remove the product from this tab. */
  private readonly send = oneAtATime(
    async (action: 'goods_updown' | 'goods_delete', goods_id: string, fields?: Fields) => {
      const { filter, onChange } = this.props;
      const hasSameId = (row: MerchantGoodsRow) => row.goods_id === goods_id;
      const sent = { googs_number: goods_id, ...fields };
      const hasArrived = () => isGone(isListed('goods_list', filter, merchantGoodsPage, hasSameId));
      if (await sendOnce(action, sent, hasArrived)) onChange();
    },
  );

  private readonly onDown = ({ goods_id }: MerchantGoodsRow) => {
    const fields = { googs_state: GoodsState.unlisted };
    Confirm.open('确定要下架该商品吗？', () => this.send('goods_updown', goods_id, fields));
  };

  private readonly onDelete = ({ goods_id }: MerchantGoodsRow) => {
    Confirm.open('确定要删除该商品吗？', () => this.send('goods_delete', goods_id));
  };

  private readonly onEdit = ({ goods_id }: MerchantGoodsRow) =>
    this.props.navigation.navigate('GoodsRelease', { number: goods_id });

  private readonly takeCounters = (answer: Answer) =>
    this.props.onSuccess(readRecord(answer, goodsCounters));

  private readonly renderGoods = ({ item }: { item: MerchantGoodsRow }) => (
    <ManagerGoodsItem
      item={item}
      onDown={this.onDown}
      onDelete={this.onDelete}
      onEdit={this.onEdit}
    />
  );

  override render() {
    return (
      <PagedList
        ref={this.list}
        action="goods_list"
        fields={this.props.filter}
        word=""
        page={merchantGoodsPage}
        identify={({ goods_id }) => goods_id}
        hidesReason
        recycles
        ListLoadDataText="商品加载中"
        ListEmptyComponentText="暂未发布商品"
        ListLoadComponentIcon={{ name: 'icon-diy-empty-goods', width: 107 }}
        contentContainerStyle={{ paddingBottom: space.apart }}
        renderItem={this.renderGoods}
        onAnswer={this.takeCounters}
      />
    );
  }
}
