// The products of a merchant's own shop, and the tabs that list them.
import type { Fields } from '@/app/server/Http';
import type { Told } from '@/utils/shape';

import type { ShopKind } from '../shopProfile';

export const merchantGoods = {
  goods_id: '',
  goods_name: '',
  goods_imgsrc: '',
  goods_price: '',
  goods_price_vip: '',
  /** 1: a presale. */
  is_gift: 0,
  goods_state: 0,
  seo_name: '',
  /** Benefits for every buyer, then for members. */
  user_tips: '',
  user_tips_vip: '',
} as const;

export type MerchantGoodsRow = Told<typeof merchantGoods>;

export const merchantGoodsPage = { goodsArray: [merchantGoods] } as const;

export const GoodsState = { listed: 1, unlisted: 2 } as const;

/** Number of products in each tab: of a physical shop, then of an online shop. */
export const goodsCounters = {
  sum1: 0,
  sum2: 0,
  order_sum1: 0,
  order_sum2: 0,
  order_sum3: 0,
} as const;

export type GoodsCounters = Told<typeof goodsCounters>;

export interface GoodsTab {
  title: string;
  /** Request fields that select the products of the tab. */
  filter: Fields;
  counter: keyof GoodsCounters;
}

const LISTED = '上架中';
const UNLISTED = '未上架';

export const goodsTabs: Record<ShopKind, readonly GoodsTab[]> = {
  shop: [
    { title: LISTED, filter: { goods_type: 1 }, counter: 'order_sum1' },
    { title: '新品预售', filter: { goods_type: 2 }, counter: 'order_sum2' },
    { title: UNLISTED, filter: { goods_type: 3 }, counter: 'order_sum3' },
  ],
  store: [
    { title: LISTED, filter: { type: 1 }, counter: 'sum1' },
    { title: UNLISTED, filter: { type: 2 }, counter: 'sum2' },
  ],
};
