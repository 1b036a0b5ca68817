// A goods as its merchant writes it down: what the server tells of it, what the form holds, and what is sent.
import type { Fields } from '@/app/server/Http';
import { isPrice } from '@/components/goods/goods';
import { areShown } from '@/components/media/uploadFiles';
import { fmt2Number } from '@/utils/number';
import type { Told } from '@/utils/shape';
import { isSameText } from '@/utils/text';

import { industryName } from '../shopProfile';
import { type GoodsTab, goodsTabs, GoodsState, type MerchantGoodsRow } from './merchantGoods';

export const goodsRecord = {
  /** 1 for who may release goods; otherwise the text says what is missing. */
  is_shop_start_ok: 1,
  is_shop_start_txt: '',
  /** "shop" sells online, "store" in a street. */
  shop_type: '',
  goodsHangyeArray: [{ name: '', code: '' }],
  /** Whether it may be sold before it can be delivered. */
  is_online_vip: 0,
  /** Hints to usual goods, and to those of a presale. */
  msg: '',
  timsg_gift: '',
  /** What a new goods gives away of its price and as points, in percent: to everybody, and to members. */
  discount_percentage_default: 0,
  bouns_percentage_default: 0,
  discount_percentage_default_vip: 0,
  bouns_percentage_default_vip: 0,
  goods_name: '',
  goods_content: '',
  /** Code of its category; older goods have the name there. */
  goods_hangye: '',
  goods_price_true: '',
  goods_price_vip_true: '',
  goods_price_max: '',
  goods_is_gift: 0,
  goods_state: GoodsState.unlisted as number,
  /** The first one is the cover. */
  goodsBannerArray: [{ imgsrc: '' }],
  goodsMoreArray: [{ imgsrc: '' }],
  goods_money_percentage: 0,
  goods_bouns_percentage: 0,
  goods_money_percentage_vip: 0,
  goods_bouns_percentage_vip: 0,
} as const;

export type GoodsRecord = Told<typeof goodsRecord>;

/** What the merchant can change. */
export interface GoodsForm {
  name: string;
  content: string;
  category: string;
  price: string;
  memberPrice: string;
  isPresale: boolean;
  isListed: boolean;
  pictures: readonly string[];
  details: readonly string[];
}

export const BLANK: GoodsForm = {
  name: '',
  content: '',
  category: '',
  price: '',
  memberPrice: '',
  isPresale: false,
  isListed: true,
  pictures: [],
  details: [],
};

const addressesOf = (pictures: GoodsRecord['goodsBannerArray']) =>
  pictures.map(({ imgsrc }) => imgsrc).filter(Boolean);

export const formOf = (record: GoodsRecord): GoodsForm => ({
  name: record.goods_name,
  content: record.goods_content,
  category: record.goods_hangye,
  price: fmt2Number(record.goods_price_true),
  memberPrice: isPrice(record.goods_price_vip_true) ? fmt2Number(record.goods_price_vip_true) : '0',
  isPresale: record.goods_is_gift === 1,
  isListed: record.goods_state === GoodsState.listed,
  pictures: addressesOf(record.goodsBannerArray),
  details: addressesOf(record.goodsMoreArray),
});

/** Of a goods that is there already; a new one takes what is usual. */
const ownShares = (record: GoodsRecord) => ({
  goods_money_percentage: record.goods_money_percentage,
  goods_bouns_percentage: record.goods_bouns_percentage,
  goods_money_percentage_vip: record.goods_money_percentage_vip,
  goods_bouns_percentage_vip: record.goods_bouns_percentage_vip,
});

const usualShares = (record: GoodsRecord) => ({
  goods_money_percentage: record.discount_percentage_default,
  goods_bouns_percentage: record.bouns_percentage_default,
  goods_money_percentage_vip: record.discount_percentage_default_vip,
  goods_bouns_percentage_vip: record.bouns_percentage_default_vip,
});

/** With the pictures as they are stored. */
export const goodsFields = (form: GoodsForm, record: GoodsRecord, isNew: boolean) => ({
  goods_name: form.name,
  goods_content: form.content,
  goods_img: form.pictures.join(','),
  goods_more_img: form.details.join(','),
  goods_state: form.isListed ? GoodsState.listed : GoodsState.unlisted,
  goods_price: form.price,
  goods_price_vip: form.memberPrice,
  goods_gift_bouns: form.isPresale ? form.memberPrice : 0,
  goods_is_gift: form.isPresale ? 1 : 0,
  goods_price_max: isNew ? '' : record.goods_price_max,
  goods_banner: form.pictures[0] ?? '',
  goods_hangye: form.category,
  ...(isNew ? usualShares(record) : ownShares(record)),
});

export type GoodsFields = ReturnType<typeof goodsFields>;

/** Where the merchant's list would show a goods that was sent so. */
export function listedUnder(sent: GoodsFields, shopType: string): Fields {
  const tabs: readonly GoodsTab[] = shopType === 'shop' ? goodsTabs.shop : goodsTabs.store;
  const isPresale = shopType === 'shop' && sent.goods_is_gift === 1;
  const tab = sent.goods_state === GoodsState.listed ? tabs[isPresale ? 1 : 0] : tabs.at(-1);
  // The server may keep the name without its blanks.
  return { ...tab!.filter, word: sent.goods_name.trim() };
}

/** The cover tells one goods from another of the same name. */
export const isSameGoods = (sent: GoodsFields, { goods_imgsrc }: MerchantGoodsRow) =>
  areShown([sent.goods_banner], [goods_imgsrc]);

/** Whether a goods is what the merchant made of it, with the pictures as they are stored. */
export function isSaved(sent: GoodsForm, record: GoodsRecord) {
  const now = formOf(record);
  const categoryOf = ({ category }: GoodsForm) => industryName(record.goodsHangyeArray, category);
  return (
    isSameText(sent.name, now.name) &&
    isSameText(sent.content, now.content) &&
    categoryOf(now) === categoryOf(sent) &&
    Number(now.price) === Number(sent.price) &&
    Number(now.memberPrice) === Number(sent.memberPrice) &&
    now.isListed === sent.isListed &&
    areShown(sent.pictures, now.pictures) &&
    areShown(sent.details, now.details)
  );
}
