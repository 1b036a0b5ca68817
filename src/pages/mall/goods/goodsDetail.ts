import { read, type Told } from '@/utils/shape';

/** One goods as its own page shows it. Prices come as texts to be shown; the "true" ones are plain numbers. */
export const goodsDetail = {
  goodsBannerArray: [{ imgsrc: '' }],
  goods_banner: '',
  goods_name: '',
  goods_content: '',
  goods_price: '',
  goods_price_true: '',
  goods_price_vip: '',
  goods_price_vip_true: '',
  /** Points that the user gets, as a text. */
  user_get_bouns: '',
  goods_is_gift: 0,
  /** 1: it is sent; 0: it is bought in the shop. */
  goods_is_online: 0,
  /** A page that tells more. */
  goods_show_url: '',
  share_url: '',
  goods_shop_id: '',
  /** "store" has premises, "shop" is online. */
  shop_type: '',
  shop_name: '',
  shop_banner_show: '',
  shop_address_show: '',
  shop_address: '',
  /** BD-09 */
  shop_map_latitude: 0,
  shop_map_longitude: 0,
  shop_phone: '',
  /** The shop sells what members get as gifts. It may come as a text. */
  shop_vip: '',
  view_type_txt: '',
  post_type_txt: '',
} as const;

export type GoodsDetail = Told<typeof goodsDetail>;

/** Until the goods has come it is sold nowhere. */
export const unknownGoods: GoodsDetail = {
  ...read({}, goodsDetail),
  goods_is_online: -1,
  goods_price_true: '0.00',
};
