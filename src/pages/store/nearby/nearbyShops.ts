// The server's records of nearby shops.
import type { Told } from '@/utils/shape';

const nearbyShop = {
  shop_id: '',
  shop_imgsrc: '',
  /** Not 0: the shop sells goods that members get as gifts. */
  shop_vip: 0,
  shop_type_txt: '',
  shop_name: '',
  shop_address: '',
  /** The distance, as text. */
  shop_map: '',
  shop_content: '',
} as const;

export type LinkShop = Told<typeof nearbyShop>;

export const nearbyPage = { linkShopArray: [nearbyShop] } as const;

export const nearbyOffer = {
  bannerArray: [{ banner_img: '' }],
  IndustryArrayShow: [{ code: '', name: '' }],
  /** 0: the user may apply for a shop; 1: has one. */
  shop_is_ok: 0,
  real_is_ok: 0,
} as const;
