// What the server tells of the shops around the user.
import type { Told } from '@/utils/shape';

const nearbyShop = {
  shop_id: '',
  shop_imgsrc: '',
  /** Not 0: it sells what members get as gifts. */
  shop_vip: 0,
  shop_type_txt: '',
  shop_name: '',
  shop_address: '',
  /** How far it is. */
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
