// The shops. Some stand in a street and sell there, the others send what they sell.
import { gcjToBd } from '../../../src/platform/position/coordinates';
import { Refusal } from '../../server/protocol';
import { picture } from '../pictures';
import { places } from '../places';

export interface Shop {
  id: string;
  name: string;
  picture: string;
  phone: string;
  address: string;
  /** BD-09 */
  latitude: number;
  longitude: number;
  /** What is bought is picked up in the shop. */
  hasPremises: boolean;
  /** Sells what members get as gifts. */
  hasGifts: boolean;
}

/** Name, phone, and the place by which it stands. */
const SHOPS: [string, string, string, Partial<Shop>?][] = [
  ['老街咖啡', '021-64450210', '田子坊', { hasPremises: true }],
  ['燕子面包房', '021-63280137', '豫园', { hasPremises: true }],
  ['文静花店', '021-64371850', '武康大楼', { hasPremises: true }],
  ['山青家居', '021-62176089', '静安寺'],
  ['远行鞋包', '021-63222991', '南京路步行街', { hasGifts: true }],
  ['声光数码', '021-58208899', '东方明珠'],
  ['果然新鲜', '021-50986001', '世纪公园'],
  ['小熊书店', '021-63914848', '上海书城'],
];

const FIRST_ID = 6101;

export const shops: readonly Shop[] = SHOPS.map(([name, phone, by, more], index) => {
  const place = places.find((each) => each.name === by)!;
  const [longitude, latitude] = gcjToBd(place.lng, place.lat);
  return {
    id: String(FIRST_ID + index),
    name,
    picture: picture('shop', name),
    phone,
    address: `${place.city}${place.district}${place.street}${place.number}`,
    latitude,
    longitude,
    hasPremises: false,
    hasGifts: false,
    ...more,
  };
});

export function shopOf(id: string) {
  const shop = shops.find((each) => each.id === id);
  if (!shop) throw new Refusal('商铺不存在');
  return shop;
}
