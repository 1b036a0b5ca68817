// The server's records of products in the mall, in shops, carts and orders.
import { fmt2Number } from '@/utils/number';
import type { Told } from '@/utils/shape';

/** A product in a grid. Its texts are shown unchanged. */
export const goodsCard = {
  goods_id: '',
  goods_name: '',
  goods_imgsrc: '',
  goods_price_show: '',
  /** Above 0 if there is a price for members. Its text is `goods_price_vip`. */
  goods_price_vip_show: '',
  goods_price_vip: '',
  /** Text about the points for buying the product. */
  goods_get_bouns: '',
  is_gift: 0,
} as const;

export type GoodsCard = Told<typeof goodsCard>;

export const goodsPage = { goodsArray: [goodsCard] } as const;

/** A product with its quantity, `sum`. */
const goodsLine = {
  number: '',
  name: '',
  imgsrc: '',
  is_gift: 0,
  price: '',
  price_vip: '',
  /** The price for members, used to calculate totals. */
  price_vip_run: '',
  sum: 0,
  /** Text about the points before the order; afterwards it is in `user_get_bouns`. */
  benefit_bouns_sum: '',
  user_get_bouns: '',
  seo_name: '',
} as const;

export type GoodsLine = Told<typeof goodsLine>;

/** The products of one store. */
export const goodsGroup = { store_name: '', store_imgsrc: '', shop: [goodsLine] } as const;

export type GoodsGroup = Told<typeof goodsGroup>;

export const cartPage = { goodsResultData: [goodsGroup], user_vip: 0 } as const;

/** The server sends prices as texts; "0.00" means that there is no price. */
export const isPrice = (price: string) => Number(fmt2Number(price)) > 0;
