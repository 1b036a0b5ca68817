import { read, type Told } from '@/utils/shape';

/** A product for its own page. Prices are texts for display; only the "true" ones are plain numbers. */
export const goodsDetail = {
  goodsBannerArray: [{ imgsrc: '' }],
  goods_banner: '',
  goods_name: '',
  goods_content: '',
  goods_price: '',
  goods_price_true: '',
  goods_price_vip: '',
  goods_price_vip_true: '',
  /** Text about the points that the buyer gets. */
  user_get_bouns: '',
  goods_is_gift: 0,
  /** 1: the product is delivered, 0: it is sold in the shop. */
  goods_is_online: 0,
  /** Address of a web page about the product. */
  goods_show_url: '',
  share_url: '',
  goods_shop_id: '',
  /** "store": a physical shop, "shop": online. */
  shop_type: '',
  shop_name: '',
  shop_banner_show: '',
  shop_address_show: '',
  shop_address: '',
  /** BD-09 coordinates. */
  shop_map_latitude: 0,
  shop_map_longitude: 0,
  shop_phone: '',
  /** Set if the shop sells gifts for members; "", "0" and "false" mean that it does not. */
  shop_vip: '',
  view_type_txt: '',
  post_type_txt: '',
} as const;

export type GoodsDetail = Told<typeof goodsDetail>;

/** Shown until the product has loaded; -1 offers no way to buy it. */
export const unknownGoods: GoodsDetail = {
  ...read({}, goodsDetail),
  goods_is_online: -1,
  goods_price_true: '0.00',
};
