// The shops nearby, and the user's payments there.
import type { consumptionPage } from '../../src/pages/store/PaymentRecord';
import { spaceDistance } from '../../src/platform/position/coordinates';
import type { nearbyOffer, nearbyPage } from '../../src/pages/store/nearby/nearbyShops';
import { type Actions, page, type Sent, type UserCall } from '../server/protocol';
import { industries, industryNameOf } from '../world/mall/industries';
import { shopOfUser } from '../world/mall/merchants';
import { shopPaymentsOf } from '../world/mall/shopPayments';
import { openShops, type Shop } from '../world/mall/shops';
import { picture } from '../world/pictures';

const BANNERS = [
  ['cup', '街角的那家店'],
  ['plant', '逛一逛，就在附近'],
  ['teapot', '歇歇脚，喝杯茶'],
] as const;

/** As many as fit into one row. */
const KINDS = 4;
const categories = [{ code: '', name: '全部' }, ...industries.slice(0, KINDS)];

/** In km; 0 for all shops if the phone's position is unknown. */
function distanceFrom({ field }: UserCall) {
  const [latitude, longitude] = [field('map_latitude'), field('map_longitude')];
  const isKnown = Number(latitude) !== 0 && Number(longitude) !== 0;
  return (shop: Shop) =>
    isKnown ? spaceDistance(latitude, longitude, shop.latitude, shop.longitude) : 0;
}

function distanceText(km: number) {
  if (!km) return '';
  return km < 1 ? `${Math.round(km * 1000)}m` : `${km.toFixed(km < 100 ? 1 : 0)}km`;
}

/** "" fits everything. */
const fits = (wanted: string, own: string) => wanted === '' || wanted === own;

const findShops = ({ field }: UserCall) =>
  openShops().filter(
    ({ hasPremises, city, industry, name, about }) =>
      hasPremises &&
      fits(field('city'), city) &&
      fits(field('industry'), industry) &&
      `${name} ${about} ${industryNameOf(industry)}`.includes(field('word').trim()),
  );

export const actions: Actions = {
  link_shop(call): Sent<typeof nearbyOffer & typeof nearbyPage> {
    const { user } = call;
    // Must run before the search: it opens the user's shop if the review is over.
    const ownShop = shopOfUser(user);
    const distanceOf = distanceFrom(call);
    const found = findShops(call).sort((one, other) => distanceOf(one) - distanceOf(other));
    return {
      linkShopArray: page(found, call).map((shop) => ({
        shop_id: shop.id,
        shop_imgsrc: shop.picture,
        shop_vip: shop.hasGifts ? 1 : 0,
        shop_type_txt: industryNameOf(shop.industry),
        shop_name: shop.name,
        shop_address: shop.address,
        shop_map: distanceText(distanceOf(shop)),
        shop_content: shop.about,
      })),
      bannerArray: BANNERS.map(([motif, text]) => ({
        banner_img: picture('banner', motif, { text }),
      })),
      IndustryArrayShow: categories,
      shop_is_ok: ownShop ? 1 : 0,
      real_is_ok: user.isVerified ? 3 : 0,
    };
  },

  red_order_pay: (call): Sent<typeof consumptionPage> => ({
    orderListArray: page(shopPaymentsOf(call.user), call),
  }),
};
