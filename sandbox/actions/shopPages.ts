// The page of a shop with its goods, for buyers.
import type { goodsPage } from '../../src/components/goods/goods';
import type { shopDetail } from '../../src/pages/store/shop/shopDetail';
import { type GuestActions, page, type Sent } from '../server/protocol';
import { cardOf, type Goods, goodsOfShop } from '../world/mall/goods';
import { industryNameOf } from '../world/mall/industries';
import { shopOf } from '../world/mall/shops';

/** The filters of the shop's tabs, by the number in the request. Any other text shows all goods. */
const KINDS: Record<string, (goods: Goods) => boolean> = {
  // A numeric key is stored as text, so the type "0" from the request finds this filter. A mark of
  // exactly 4.5 is included.
  0: ({ mark }) => mark >= 4.5,
  1: ({ isGift }) => !isGift,
  // Presale.
  2: ({ isGift }) => isGift,
};

/**
 * This action is open to guests, so it works from the shop's number in the request and needs no
 * user.
 */
export const guestActions: GuestActions = {
  shop_show(call): Sent<typeof shopDetail & typeof goodsPage> {
    const shop = shopOf(call.field('shop_number'));
    const industry = industryNameOf(shop.industry);
    // A missing or unknown type finds no filter and falls back to one that accepts everything.
    // Filtering comes before paging; the other way round, pages would come out short, with
    // matching goods scattered over them.
    const shown = goodsOfShop(shop).filter(KINDS[call.field('type')] ?? (() => true));
    return {
      shop_name: shop.name,
      shop_type: shop.hasPremises ? 'store' : 'shop',
      shop_vip: shop.hasGifts ? 1 : 0,
      view_type_txt: industry,
      shopBannerArray: shop.photos.map((imgsrc) => ({ imgsrc })),
      shop_banner_show: shop.picture,
      shop_address_show: shop.address,
      shop_map_latitude: shop.latitude,
      shop_map_longitude: shop.longitude,
      shop_open_time: shop.opens,
      shop_end_time: shop.closes,
      shop_phone: shop.phone,
      shop_hangye_txt: industry,
      shop_card: shop.licence,
      shop_content: shop.about,
      goodsArray: page(shown, call).map(cardOf),
    };
  },
};
