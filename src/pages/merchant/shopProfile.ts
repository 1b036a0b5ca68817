// A merchant's own shop: as the server keeps it, what it may be set to, and as an application carries it from step to step.
import type { Fields } from '@/app/server/Http';
import type { Told } from '@/utils/shape';

export type ShopKind = 'shop' | 'store';

export const shopProfile = {
  shop_number: '',
  /** "shop" sells online, "store" in a street. */
  shop_type: '',
  shop_name: '',
  /** Code of its industry; older shops have the name there. */
  shop_hangye: '',
  /** Picture of the business licence. */
  shop_card: '',
  shop_phone: '',
  /** Province, city and district. */
  shop_map1: '',
  shop_map2: '',
  shop_map3: '',
  shop_address: '',
  shop_address_show: '',
  shop_map_longitude: 0,
  shop_map_latitude: 0,
  shop_content: '',
  shop_open_time: '',
  shop_end_time: '',
  /** Of a shop online. */
  shop_banner: '',
  /** Of a shop in a street; the first is its cover. */
  shopBannerArray: [{ imgsrc: '' }],
  shop_money_percentage: 0,
} as const;

export type ShopProfile = Told<typeof shopProfile>;

/** What a shop may give away of its prices, and as points. */
export const percentageBounds = {
  discount_percentage_min: 0,
  discount_percentage_max: 0,
  bouns_percentage_min: 0,
  bouns_percentage_max: 0,
  step_length: 1,
  discount_percentage_default: 0,
  bouns_percentage_default: 0,
  /** Explains both. */
  tips: '',
} as const;

export const industries = { resultData: [{ code: '', name: '' }] } as const;

export type IndustryEntry = Told<typeof industries>['resultData'][number];

/** "" when the list doesn't have it. */
export const industryName = (list: readonly IndustryEntry[], industry: string) =>
  list.findLast(({ name, code }) => name === industry || code === industry)?.name ?? '';

export const photosOf = ({ shopBannerArray }: Pick<ShopProfile, 'shopBannerArray'>) =>
  shopBannerArray.map(({ imgsrc }) => imgsrc);

/** What an application tells. The server takes these in this order. */
export const applicationForm = {
  shop_type: '',
  shop_name: '',
  shop_card: '',
  shop_phone: '',
  shop_map1: '',
  shop_map2: '',
  shop_map3: '',
  shop_address: '',
  shop_map_longitude: '',
  shop_map_latitude: '',
  shop_content: '',
  shop_open_time: '',
  shop_end_time: '',
  hangye: '',
  shop_img: [''],
  shop_money_percentage: '',
  shop_bouns_percentage: '',
} as const;

export type ApplicationForm = Told<typeof applicationForm>;

/** What its steps hand on. */
const shopApplication = { ...applicationForm, ...percentageBounds } as const;

export type ShopApplication = Told<typeof shopApplication>;

/** The request that applies for a shop, but for the password and the check. */
export function applicationFields(info: ShopApplication, signature: string): Fields {
  const names = Object.keys(applicationForm) as (keyof ApplicationForm)[];
  return {
    ...Object.fromEntries(names.map((name) => [name, info[name]])),
    shop_img: info.shop_img.join(','),
    shop_signature: signature,
  };
}

/** What the later steps are opened with. */
export const stepParams = { applyType: 1, info: shopApplication } as const;

export const APPLICATION_STEPS = ['信息设置', '让利设置', '签约'];

/** What the server holds to once a shop is open. */
export const FIXED_NOTE = '认证后不可更改';

export const titleOf = (applyType: number) => (applyType === 1 ? '线上商家入驻' : '线下商家入驻');
