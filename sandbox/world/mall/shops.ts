// The shops. Some have premises, where buyers pick up the goods; the others are online and send parcels.
import { gcjToBd } from '../../../src/platform/position/coordinates';
import { Refusal } from '../../server/protocol';
import { worldPart } from '../../server/world';
import { picture } from '../pictures';
import { places } from '../places';
import { industryOf } from './industries';

export interface Shop {
  id: string;
  name: string;
  /** The code of the industry. */
  industry: string;
  about: string;
  picture: string;
  /** The first photo is the same as `picture`. */
  photos: readonly string[];
  licence: string;
  phone: string;
  opens: string;
  closes: string;
  city: string;
  address: string;
  /** In BD-09. */
  latitude: number;
  longitude: number;
  /** Buyers pick up the goods in the shop. */
  hasPremises: boolean;
  /** Has gifts for members. */
  hasGifts: boolean;
}

/** Name, industry, phone, opening hours, the place next to the shop, and the description. */
const IN_A_STREET = `
老街咖啡 咖啡甜品 021-64450210 08:00-22:00 田子坊 每天现烘，坐下来慢慢喝一杯。
燕子面包房 咖啡甜品 021-63280137 06:00-20:00 豫园 六点开门，第一炉是海盐卷。
文静花店 鲜花绿植 021-64371850 09:30-19:30 武康大楼 当天到店的花，包一束带走只要五分钟。
阿婆面馆 餐饮美食 021-63271186 07:00-21:00 人民广场 一碗阳春面，汤头熬足六小时。
巷口小笼 餐饮美食 021-63559027 06:30-19:00 南京路步行街 现包现蒸，蟹粉只在秋天有。
江边小厨 餐饮美食 021-63210458 11:00-21:30 外滩 本帮菜，家里的味道，临窗能看见江。
素心茶餐 餐饮美食 021-62483319 10:30-20:30 静安寺 时令素食，茶水随餐。
云上火锅 餐饮美食 021-58792264 11:00-23:30 上海中心大厦 鲜切牛肉，锅底可以拼四格。
一口豆花 咖啡甜品 021-63846071 10:00-22:00 新天地 石磨豆花，甜咸都有。
冬瓜糖水铺 咖啡甜品 021-64335502 12:00-23:00 上海图书馆 陈皮红豆沙，冬天的热饮半价续杯。
向阳植物 鲜花绿植 021-50331740 09:00-18:30 世纪公园 养不活可以拿回来，我们帮你救。
剪刀手理发 美容美发 021-63726618 10:00-21:00 上海博物馆 不推销办卡，只管剪好头发。
素颜美肤 美容美发 021-62539406 10:00-20:00 上海自然博物馆 一客一换，预约优先。
指尖花园 美容美发 021-58406639 10:30-21:30 东方明珠 手绘美甲，款式每月更新。
老周修鞋 生活服务 021-63170825 08:30-18:00 人民公园 修鞋配钥匙，三十年老手艺。
净衣洗衣 生活服务 021-62178543 08:00-20:00 静安公园 早上送来，晚上取走。
小满宠物 生活服务 021-64416097 09:00-20:30 徐家汇公园 洗护寄养，每天发三次视频。
安心家政 生活服务 021-56630274 08:00-19:00 上海站 保洁两小时起，不满意重做。
黑匣子剧场 休闲娱乐 021-63290551 13:00-23:00 上海大剧院 小剧场话剧，周末有脱口秀。
攀岩角落 休闲娱乐 021-58813362 10:00-22:00 滨江大道 零基础也能上墙，有教练保护。
棋牌书吧 休闲娱乐 021-63916408 10:00-24:00 上海书城 一杯茶，一盘棋，一下午。
早市果蔬 食品生鲜 021-63302287 06:00-20:00 和平饭店 凌晨到货，晚上七点后八折。
胡同炸酱面 餐饮美食 010-64038815 10:00-21:00 南锣鼓巷 手擀面，八样菜码随便加。
什刹海茶馆 咖啡甜品 010-66175029 09:00-22:00 什刹海公园 临水的老院子，盖碗茶无限续。
三里屯花房 鲜花绿植 010-64172236 10:00-21:00 三里屯 花束、婚礼、办公室绿植。
国贸健身 休闲娱乐 010-65059913 06:30-23:00 国贸大厦 早鸟时段人最少，教练陪练。
`;

const ONLINE = `
山青家居 家居日用 021-62176089 09:00-21:00 静安寺 让家里的每个角落都好用。
远行鞋包 服饰鞋包 021-63222991 09:00-21:00 南京路步行街 走得远，背得轻。
声光数码 数码家电 021-58208899 10:00-22:00 东方明珠 正品行货，全国联保。
果然新鲜 食品生鲜 021-50986001 07:00-20:00 世纪公园 当天采摘，坏果包赔。
小熊书店 图书文具 021-63914848 10:00-21:00 上海书城 替你挑过一遍的书。
`;

const WITH_GIFTS = ['远行鞋包', '江边小厨', '黑匣子剧场'];

const FIRST_ID = 6101;

const linesOf = (text: string) => text.trim().split('\n');

const SHOPS = [
  ...linesOf(IN_A_STREET).map((line) => ({ line, hasPremises: true })),
  ...linesOf(ONLINE).map((line) => ({ line, hasPremises: false })),
];

/** The shops at the start. `shopOf` returns the current data of a shop. */
export const shops: readonly Shop[] = SHOPS.map(({ line, hasPremises }, index) => {
  const [name = '', industry = '', phone = '', hours = '', by, about = ''] = line.split(' ');
  const place = places.find((each) => each.name === by)!;
  const [longitude, latitude] = gcjToBd(place.lng, place.lat);
  const [opens = '', closes = ''] = hours.split('-');
  return {
    id: String(FIRST_ID + index),
    name,
    industry: industryOf(industry),
    about,
    picture: picture('shop', name),
    photos: ['', '-b', '-c', '-d'].map((variant) => picture('shop', name + variant)),
    licence: picture('licence', name, { text: name }),
    phone,
    opens,
    closes,
    city: place.city,
    address: `${place.city}${place.district}${place.street}${place.number}`,
    latitude,
    longitude,
    hasPremises,
    hasGifts: WITH_GIFTS.includes(name),
  };
});

/** New and changed shops, by id. */
const laterShops = worldPart(() => new Map<string, Shop>());

export const saveShop = (shop: Shop) => void laterShops().set(shop.id, shop);

export const openShops = () => [
  ...new Map([...shops.map((shop) => [shop.id, shop] as const), ...laterShops()]).values(),
];

export const nextShopId = () => String(FIRST_ID + openShops().length);

export function shopOf(id: string) {
  const shop = openShops().find((each) => each.id === id);
  if (!shop) throw new Refusal('商铺不存在');
  return shop;
}
