// Goods as the mall and the shops list them, and as carts and orders hold them.
import { fmt2Number } from '@/utils/number';
import type { Told } from '@/utils/shape';

/** A goods in a grid. Its texts are shown as they come. */
export const goodsCard = {
  goods_id: '',
  goods_name: '',
  goods_imgsrc: '',
  goods_price_show: '',
  /** Says whether there is a price for members… */
  goods_price_vip_show: '',
  /** …and this is it. */
  goods_price_vip: '',
  /** Points that come with it. */
  goods_get_bouns: '',
  is_gift: 0,
} as const;

export type GoodsCard = Told<typeof goodsCard>;

export const goodsPage = { goodsArray: [goodsCard] } as const;

/** A goods and how many of it. */
const goodsLine = {
  number: '',
  name: '',
  imgsrc: '',
  is_gift: 0,
  price: '',
  price_vip: '',
  /** What a member pays, for sums. */
  price_vip_run: '',
  sum: 0,
  /** Points as a text: before the order, and once it is placed. */
  benefit_bouns_sum: '',
  user_get_bouns: '',
  seo_name: '',
} as const;

export type GoodsLine = Told<typeof goodsLine>;

/** What comes from one store. */
export const goodsGroup = { store_name: '', store_imgsrc: '', shop: [goodsLine] } as const;

export type GoodsGroup = Told<typeof goodsGroup>;

export const cartPage = { goodsResultData: [goodsGroup], user_vip: 0 } as const;

/** Prices come as texts, and "0.00" is none. */
export const isPrice = (price: string) => Number(fmt2Number(price)) > 0;
