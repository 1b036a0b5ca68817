// A shop's record for buyers. Texts are shown as the server sends them.
import { read, type Told } from '@/utils/shape';

const photo = { imgsrc: '' } as const;

export type Photo = Told<typeof photo>;

export const shopDetail = {
  shop_name: '',
  /** "store": a shop with premises; "shop": an online shop. */
  shop_type: '',
  /** 1: the shop sells goods that members get as gifts. */
  shop_vip: 0,
  view_type_txt: '',
  shopBannerArray: [photo],
  /** The cover picture. */
  shop_banner_show: '',
  shop_address_show: '--',
  /** In BD-09 coordinates. */
  shop_map_latitude: '',
  shop_map_longitude: '',
  shop_open_time: '',
  shop_end_time: '',
  shop_phone: '',
  shop_hangye_txt: '',
  /** Photo of the business licence. */
  shop_card: '',
  shop_content: '',
} as const;

export type ShopDetail = Told<typeof shopDetail>;

/** The shop's number from the params of a page. */
export const shopNumberOf = ({ params }: { params?: unknown }) =>
  read(params, { number: '' }).number;

/** Opening and closing time, as far as they are known. */
export const hoursOf = (shop: ShopDetail, between: string) =>
  [shop.shop_open_time, shop.shop_end_time].filter(Boolean).join(between);
