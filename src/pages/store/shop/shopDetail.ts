// A shop as buyers read it. Its texts are shown as they come.
import { read, type Told } from '@/utils/shape';

const photo = { imgsrc: '' } as const;

export type Photo = Told<typeof photo>;

export const shopDetail = {
  shop_name: '',
  /** "store" for one with premises, "shop" for one that sells online. */
  shop_type: '',
  /** 1 for a shop that sells what members get as gifts. */
  shop_vip: 0,
  view_type_txt: '',
  shopBannerArray: [photo],
  /** Its cover. */
  shop_banner_show: '',
  shop_address_show: '--',
  /** BD-09 */
  shop_map_latitude: '',
  shop_map_longitude: '',
  shop_open_time: '',
  shop_end_time: '',
  shop_phone: '',
  shop_hangye_txt: '',
  /** Photo of its business licence. */
  shop_card: '',
  shop_content: '',
} as const;

export type ShopDetail = Told<typeof shopDetail>;

/** With which the pages of shops are opened. */
export const shopNumberOf = ({ params }: { params?: unknown }) =>
  read(params, { number: '' }).number;

/** Opening and closing time, as far as they are known. */
export const hoursOf = (shop: ShopDetail, between: string) =>
  [shop.shop_open_time, shop.shop_end_time].filter(Boolean).join(between);
