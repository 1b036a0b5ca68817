// The goods of all shops.
import type { GoodsCard } from '../../../src/components/goods/goods';
import { Refusal, type Sent } from '../../server/protocol';
import { worldPart } from '../../server/world';
import { picture } from '../pictures';
import { industryNameOf } from './industries';
import { type Shop, shops } from './shops';

export interface Goods {
  id: string;
  name: string;
  about: string;
  /** Decimal texts. `memberPrice` is "" if members pay the same. */
  price: string;
  memberPrice: string;
  picture: string;
  /** Further pictures for the top of the page, in other colours. */
  morePictures: readonly string[];
  /** The pictures below the description. */
  detailPictures: readonly string[];
  shop: Shop;
  /** The names of the three category levels, from the widest. */
  category: readonly [string, string, string];
  /** Sold in presale. The app marks such goods as gifts. */
  isGift: boolean;
  /** The mall lists the goods as well, not only their shop. */
  isInMall: boolean;
  /** Unlisted and deleted goods are kept, since orders show them. */
  state: 'listed' | 'unlisted' | 'deleted';
  sales: number;
  /** The rating by buyers, up to 5. */
  mark: number;
  /** The parts of the price that the shop gives to buyers, in percent. */
  shares: Shares;
}

export interface Shares {
  discount: number;
  bonus: number;
  memberDiscount: number;
  memberBonus: number;
}

/** The defaults in the form for new goods. */
export const USUAL_SHARES: Shares = { discount: 5, bonus: 5, memberDiscount: 10, memberBonus: 8 };

/** For the goods that exist at the start. */
const AGREED_SHARES: Shares = { discount: 8, bonus: 3, memberDiscount: 12, memberBonus: 6 };

/**
 * The three category levels, motif, shop and description; then the goods, each with its price and, if it differs, the
 * price for members.
 */
const CATALOGUE = `
家居生活/餐厨/杯具/cup/山青家居/高温白瓷，可进微波炉和洗碗机。/手冲陶瓷杯 39.90 35.90/早安马克杯 29.90/粗陶拿铁杯 45.00 39.00/双层隔热杯 59.00/情侣对杯 88.00 79.00
家居生活/餐厨/茶具/teapot/山青家居/手工拉坯，出水利落不滴漏。/青釉侧把壶 168.00 149.00/圆满紫砂壶 298.00/玲珑小茶壶 89.00 80.00/一壶四杯套装 199.00 179.00/旅行快客壶 69.00
家居生活/餐厨/碗盘/bowl/山青家居/釉下彩，越用越温润。/蓝边饭碗四只装 49.90/拉面大碗 32.00 28.00/和风筷碗套装 66.00/宝宝吸盘碗 36.00/沙拉大碗 42.00 38.00
家居生活/家具/座椅/chair/山青家居/实木框架，承重一百五十公斤。/北欧餐椅 259.00 229.00/懒人休闲椅 399.00/儿童学习椅 328.00/折叠阳台椅 119.00 99.00/吧台高脚椅 189.00
家居生活/家具/灯具/lamp/山青家居/无频闪光源，三档色温。/床头布艺灯 129.00 109.00/护眼阅读灯 199.00/小夜灯 19.90/落地氛围灯 269.00 239.00/蘑菇台灯 99.00
家居生活/家具/镜子/mirror/山青家居/高清银镜，背面防爆膜。/梳妆台镜 79.00/随身小圆镜 15.00/复古桌面镜 58.00 49.00/浴室防雾镜 139.00
家居生活/户外/雨具/umbrella/远行鞋包/抗风十二骨，一甩就干。/晴雨两用伞 59.00 49.00/全自动商务伞 79.00/樱花长柄伞 45.00/双人加大伞 89.00 79.00/口袋胶囊伞 69.00
服饰鞋包/鞋靴/运动鞋/shoe/远行鞋包/轻弹中底，久走不累脚。/云感跑步鞋 269.00 239.00/城市徒步鞋 329.00/复古小白鞋 159.00 139.00/透气网面鞋 129.00/防滑登山鞋 399.00 359.00
服饰鞋包/箱包/双肩包/bag/远行鞋包/防泼水面料，电脑独立隔层。/通勤双肩包 199.00 179.00/学生减负书包 169.00/折叠旅行包 59.00/户外登山包 299.00 269.00/迷你小背包 99.00
服饰鞋包/上衣/T恤/shirt/远行鞋包/二百四十克重磅棉，不变形。/纯色圆领T恤 59.00/落肩宽松T恤 79.00 69.00/条纹长袖衫 89.00/儿童印花T恤 45.00 39.00/亲子装两件套 129.00
服饰鞋包/配饰/腕表/watch/远行鞋包/蓝宝石镜面，五十米防水。/极简石英表 259.00 229.00/机械日历表 899.00/学生电子表 89.00/运动计步表 199.00 179.00
数码影音/手机/手机/phone/声光数码/一年质保，全国联保。/青春版手机 1299.00 1249.00/大屏影音手机 1999.00/长辈易用机 399.00 369.00/轻薄旗舰手机 3299.00
数码影音/影音/耳机/headphones/声光数码/主动降噪，续航四十小时。/头戴降噪耳机 499.00 459.00/运动挂耳耳机 199.00/入门有线耳机 49.00/儿童护耳耳机 129.00 115.00/录音监听耳机 699.00
数码影音/影音/相机/camera/声光数码/附赠三十二吉存储卡。/旁轴胶片机 1280.00/口袋相机 899.00 849.00/一次成像相机 569.00/儿童打印相机 259.00 229.00
食品生鲜/水果/鲜橙/fruit/果然新鲜/当天采摘，坏果包赔。/赣南脐橙五斤 39.90 35.90/冰糖橙三斤 26.80/血橙礼盒 68.00 59.00/沃柑九斤整箱 59.90/金桔一斤装 12.80
食品生鲜/饮品/果汁/bottle/果然新鲜/非浓缩还原，零添加。/鲜榨橙汁六瓶 49.90 45.00/苏打气泡水十二瓶 45.00/桂花酸梅汤 19.90/燕麦奶四瓶 56.00 49.00/冷萃茶八瓶 42.00
食品生鲜/糕点/蛋糕/cake/燕子面包房/到店现取，当天现做。/六寸鲜果蛋糕 138.00 128.00/栗子奶油杯 26.00/生日双层蛋糕 298.00 268.00/海盐芝士蛋糕 88.00/草莓千层 98.00
食品生鲜/糕点/咖啡券/cup/老街咖啡/到店出示订单即可兑换。/手冲咖啡券 32.00 28.00/拿铁五杯券 120.00 99.00/冷萃咖啡券 28.00/咖啡体验课 168.00
花园绿植/绿植/盆栽/plant/文静花店/到店自选花盆，可寄存养护。/龟背竹 69.00 59.00/琴叶榕 168.00/多肉三件套 29.90/虎皮兰 45.00 39.00/迷迭香 19.90
文化娱乐/图书/小说/book/小熊书店/正版图书，破损包换。/雨天的便利店 39.80 35.80/骑车去海边 45.00/面包房的清晨 42.00 38.00/慢慢来的人 36.00/老街二十七号 49.80
文化娱乐/文具/手账/notebook/小熊书店/一百二十克道林纸，不洇墨。/自填式周计划 29.00/横线笔记本三本 24.00 21.00/旅行手账 58.00/读书笔记本 35.00/儿童画画本 18.00
文化娱乐/玩具/毛绒玩具/bear/小熊书店/短绒面料，可机洗。/抱抱小熊 79.00 69.00/读书熊公仔 99.00/钥匙扣小熊 19.90/一米大熊 199.00 179.00
文化娱乐/艺术/画材/painting/小熊书店/学院级颜料，附教程。/油画入门套装 159.00 139.00/便携水彩盒 89.00/数字油画 45.00 39.00/台式小画架 69.00
`;

/** Presale goods and unlisted goods, in the format of the catalogue. */
const PRESALE = `
家居生活/餐厨/茶具/teapot/山青家居/限量烧制，付款后十五天发出。/新春茶具礼盒 168.00 148.00
`;
const UNLISTED = `
家居生活/家具/灯具/lamp/山青家居/样品已下市，等新一批到货。/旧款书房灯 119.00 99.00
家居生活/餐厨/碗盘/bowl/山青家居/去年冬天的限定色。/冬日釉彩碗 36.00
食品生鲜/糕点/咖啡券/cup/老街咖啡/只在夏天供应。/夏日冰滴券 36.00 32.00
`;

/** The goods of the shops with premises, by their industry: motif and description, then the goods as in the catalogue. */
const OFFERS = `
餐饮美食/bowl/到店出示订单即可使用，免预约。/五十元代金券 45.00/双人套餐 128.00 118.00/四人聚餐 268.00 248.00/工作日午餐 32.00/招牌外带 58.00 52.00
咖啡甜品/cup/到店出示订单即可兑换。/招牌饮品券 22.00 19.00/双人下午茶 78.00/五杯通兑券 99.00 89.00/甜品任选 26.00
鲜花绿植/plant/到店自选，免费包装。/当季花束 68.00 59.00/桌面小盆栽 29.90/一月四束 228.00 198.00/换盆服务 35.00
美容美发/mirror/需提前一天预约。/单次体验 88.00 78.00/三次套餐 238.00/周末焕新 168.00 148.00
生活服务/lamp/上门服务限本市。/单次服务券 39.00/三次服务券 99.00 89.00/加急处理 20.00
休闲娱乐/painting/周末与节假日通用。/单人入场券 68.00 58.00/双人票 128.00 108.00/体验课 49.90/月卡 299.00 269.00
食品生鲜/fruit/当天自提，过夜退款。/早市蔬菜篮 29.90 26.90/时令水果盒 39.90/一周五次套餐 139.00 125.00
`;

const FIRST_ID = 70_001;
const FIRST_OFFER_ID = 71_001;
const FIRST_PRESALE_ID = 71_801;
const FIRST_UNLISTED_ID = 71_901;

/** A number that looks random but is always the same for an index. */
const spread = (index: number, step: number, range: number) => (index * step) % range;

type Listed = Pick<Goods, 'name' | 'about' | 'price' | 'memberPrice' | 'shop' | 'category'> & {
  motif: string;
};

const numbered =
  (firstId: number, isInMall: boolean) =>
  ({ motif, ...offer }: Listed, index: number): Goods => ({
    ...offer,
    id: String(firstId + index),
    picture: picture('goods', `${motif}-${index}`),
    ...morePicturesOf(`${motif}-${index}`),
    isGift: offer.shop.hasGifts && index % 5 === 0,
    isInMall,
    state: 'listed',
    sales: 12 + spread(index, 389, 2400),
    mark: 4 + spread(index, 7, 10) / 10,
    shares: AGREED_SHARES,
  });

function morePicturesOf(name: string) {
  const pictures = ['b', 'e'].map((variant) => picture('goods', `${name}${variant}`));
  return { morePictures: pictures, detailPictures: pictures };
}

function readOffer(offer: string) {
  const [name = '', price = '', memberPrice = ''] = offer.split(' ');
  return { name, price, memberPrice };
}

const readCatalogue = (catalogue: string) =>
  catalogue
    .trim()
    .split('\n')
    .flatMap((line) => {
      const [top = '', section = '', kind = '', motif = '', shopName, about = '', ...offers] =
        line.split('/');
      const shop = shops.find(({ name }) => name === shopName)!;
      return offers.map((offer): Listed => {
        return { ...readOffer(offer), about, shop, category: [top, section, kind], motif };
      });
    });

/** The goods that the mall lists at the start. */
export const goods: readonly Goods[] = readCatalogue(CATALOGUE).map(numbered(FIRST_ID, true));

const presale = readCatalogue(PRESALE)
  .map(numbered(FIRST_PRESALE_ID, true))
  .map((each): Goods => ({ ...each, isGift: true, sales: 0 }));

const unlisted = readCatalogue(UNLISTED)
  .map(numbered(FIRST_UNLISTED_ID, true))
  .map((each): Goods => ({ ...each, state: 'unlisted' }));

/** Goods that only the page of their shop lists. */
const offers: readonly Goods[] = shops
  .filter((shop) => shop.hasPremises && !goods.some((each) => each.shop === shop))
  .flatMap((shop) => {
    const industry = industryNameOf(shop.industry);
    const line = OFFERS.trim()
      .split('\n')
      .find((each) => each.startsWith(`${industry}/`))!;
    const [, motif = '', about = '', ...own] = line.split('/');
    return own.map((offer): Listed => {
      return { ...readOffer(offer), about, shop, category: ['到店', industry, '优惠券'], motif };
    });
  })
  .map(numbered(FIRST_OFFER_ID, false));

const seeds = new Map(
  [...goods, ...offers, ...presale, ...unlisted].map((each) => [each.id, each]),
);

/** Goods that merchants have added or changed, by id. */
const laterGoods = worldPart(() => new Map<string, Goods>());

export const saveGoods = (one: Goods) => void laterGoods().set(one.id, one);

/** All goods, also the unlisted and deleted ones. New and changed goods are the first. */
export const everyGoods = () =>
  [...new Map([...seeds, ...laterGoods()]).values()].sort(
    (one, other) => Number(seeds.has(one.id)) - Number(seeds.has(other.id)),
  );

export const nextGoodsId = () => String(FIRST_ID + 2000 + laterGoods().size);

export const mallGoods = () =>
  everyGoods().filter(({ isInMall, state }) => isInMall && state === 'listed');

export const goodsOfShop = ({ id }: Shop) =>
  everyGoods().filter(({ shop, state }) => shop.id === id && state === 'listed');

/** Also finds unlisted and deleted goods. */
export function goodsOf(id: string) {
  const found = laterGoods().get(id) ?? seeds.get(id);
  if (!found) throw new Refusal('商品不存在');
  return found;
}

export function goodsOnSale(id: string) {
  const found = goodsOf(id);
  if (found.state !== 'listed') throw new Refusal(`“${found.name}”已下架`);
  return found;
}

/** The number of Qiv豆 that a buyer gets for one piece. */
export const pointsOf = (price: string) => Math.floor(Number(price) / 10);

export const pointsText = (points: number) => (points ? `${points}Qiv豆` : '');

/** The record for grids of goods. */
export function cardOf({ id, name, price, memberPrice, ...more }: Goods): Sent<GoodsCard> {
  const points = pointsText(pointsOf(price));
  return {
    goods_id: id,
    goods_name: name,
    goods_imgsrc: more.picture,
    goods_price_show: price,
    goods_price_vip_show: memberPrice || '0.00',
    goods_price_vip: memberPrice,
    goods_get_bouns: points && `送${points}`,
    is_gift: more.isGift ? 1 : 0,
  };
}
