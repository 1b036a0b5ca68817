// Goods of other shopping platforms, as the server passes them on. Their amounts are shown as they come.
import type { Told } from '@/utils/shape';

/** In a grid. */
export const unionGoods = {
  goodsId: '',
  /** The platform's code. */
  goodsType: '',
  goodsThumbUrl: '',
  goodsName: '',
  price: '',
  /** For members. */
  marketPrice: '',
} as const;

export type UnionGoods = Told<typeof unionGoods>;

export const unionGoodsPage = { goods_array: [unionGoods] } as const;

/** On a page of its own. */
export const unionGoodsDetail = {
  goodsCarouselPictures: [''],
  goodsDetailPictures: [''],
  price: '',
  marketPrice: '',
  shopName: '',
  /** Where it is sold: a web page, or an address that another app answers to. */
  url: '',
  /** 1: there, outside this app. */
  is_open: '',
} as const;

export type UnionGoodsDetail = Told<typeof unionGoodsDetail>;

/** What a storefront is told beside its goods. */
export const storefront = {
  title: '',
  /** Name of the platform that sells the goods on show. */
  show_store_type_name: '',
  bannerArray: [{ number: '' }],
  /** The tabs. */
  typeArray: [{ id: '', name: '' }],
  /** 3: the user's identity is verified. */
  real_is_ok: 0,
} as const;
