// The common settings of lists that show products in two columns.
import type { GoodsCard } from './goods';

const goodsId = ({ goods_id }: GoodsCard) => goods_id;

export const goodsGrid = {
  identify: goodsId,
  numColumns: 2,
  recycles: true,
  ListEmptyComponent: true,
  ListEmptyComponentText: '没有发现相关商品，试试其它的吧~',
  ListLoadDataText: '加载中~',
  ListLoadComponentIcon: {
    name: 'icon-diy-goods-loading',
    width: undefined,
    size: 107,
    style: { opacity: 0.5 },
  },
} as const;
