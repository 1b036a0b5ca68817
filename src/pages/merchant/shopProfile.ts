// The data of a merchant's own shop, the allowed values, and the data of an application for a shop.
import type { Fields } from '@/app/server/Http';
import type { Told } from '@/utils/shape';

export type ShopKind = 'shop' | 'store';

export const shopProfile = {
  shop_number: '',
  /** "shop": online, "store": a physical shop. */
  shop_type: '',
  shop_name: '',
  /** Code of the industry; older shops have its name here. */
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
  /** For online shops. */
  shop_banner: '',
  /** For physical shops. The first picture is the cover. */
  shopBannerArray: [{ imgsrc: '' }],
  shop_money_percentage: 0,
} as const;

export type ShopProfile = Told<typeof shopProfile>;

/** The limits of the shop's discount and of the points for its buyers. */
export const percentageBounds = {
  discount_percentage_min: 0,
  discount_percentage_max: 0,
  bouns_percentage_min: 0,
  bouns_percentage_max: 0,
  step_length: 1,
  discount_percentage_default: 0,
  bouns_percentage_default: 0,
  /** Explains discount and points. */
  tips: '',
} as const;

export const industries = { resultData: [{ code: '', name: '' }] } as const;

export type IndustryEntry = Told<typeof industries>['resultData'][number];

/** Returns "" for an industry that is not in the list. */
export const industryName = (list: readonly IndustryEntry[], industry: string) =>
  list.findLast(({ name, code }) => name === industry || code === industry)?.name ?? '';

export const photosOf = ({ shopBannerArray }: Pick<ShopProfile, 'shopBannerArray'>) =>
  shopBannerArray.map(({ imgsrc }) => imgsrc);

/** The fields of an application, in the order that the server expects. */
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

/** What each step of an application passes to the next one. */
const shopApplication = { ...applicationForm, ...percentageBounds } as const;

export type ShopApplication = Told<typeof shopApplication>;

/** The fields of the application's request. The payment sheet adds the password and the security check. */
export function applicationFields(info: ShopApplication, signature: string): Fields {
  const names = Object.keys(applicationForm) as (keyof ApplicationForm)[];
  return {
    ...Object.fromEntries(names.map((name) => [name, info[name]])),
    shop_img: info.shop_img.join(','),
    shop_signature: signature,
  };
}

/** The params of the later steps. */
export const stepParams = { applyType: 1, info: shopApplication } as const;

export const APPLICATION_STEPS = ['信息设置', '让利设置', '签约'];

/** Marks values that can't be changed once the shop is open. */
export const FIXED_NOTE = '认证后不可更改';

export const titleOf = (applyType: number) => (applyType === 1 ? '线上商家入驻' : '线下商家入驻');
