// The detail page of goods, and the cart.
import type { cartPage } from '../../src/components/goods/goods';
import type { goodsDetail } from '../../src/pages/mall/goods/goodsDetail';
import {
  type Actions,
  type Call,
  done,
  type GuestActions,
  type Pages,
  Refusal,
  type Sent,
} from '../server/protocol';
import { pathOf } from '../server/request';
import { isMember } from '../world/membership';
import { cartOf, groupsOf, linesOf, quantityOf } from '../world/mall/cart';
import { goodsOf, goodsOnSale, pointsOf, pointsText } from '../world/mall/goods';
import { shopOf } from '../world/mall/shops';
import { goodsPage } from '../world/mall/goodsPage';
import { type ReleaseForm, releaseForm } from './merchantGoods';

const CHANGED = '购物车已更新';

export const actions: Actions = {
  view_buycar_list: ({ user }): Sent<typeof cartPage> => ({
    goodsResultData: groupsOf(linesOf(cartOf(user))),
    user_vip: isMember(user) ? 1 : 0,
  }),

  buycar_add({ user, field }) {
    const cart = cartOf(user);
    const { id } = goodsOnSale(field('goods_id'));
    cart.set(id, quantityOf(String((cart.get(id) ?? 0) + quantityOf(field('goods_sum')))));
    return done('已加入购物车');
  },

  buycar_update({ user, field }) {
    const cart = cartOf(user);
    const ids = field('goods_id').split(',');
    switch (field('goods_mode')) {
      case 'clear':
        cart.clear();
        return done('购物车已清空');
      case 'delete':
        ids.forEach((id) => cart.delete(id));
        return done(CHANGED);
      case 'update':
        if (!cart.has(ids[0]!)) throw new Refusal('购物车中没有该商品');
        cart.set(ids[0]!, quantityOf(field('goods_sum')));
        return done(CHANGED);
      default:
        throw new Refusal('操作类型不正确');
    }
  },
};

export const guestActions: GuestActions = {
  /** With the type "release": the form in which the merchant changes the goods. */
  goods_show(call: Call): Sent<typeof goodsDetail> | ReleaseForm {
    const { field, origin } = call;
    if (field('type') === 'release') return releaseForm(call);
    const { id, price, memberPrice, category, ...goods } = goodsOnSale(field('goods_id'));
    const shop = shopOf(goods.shop.id);
    const points = pointsText(pointsOf(price));
    return {
      goodsBannerArray: [goods.picture, ...goods.morePictures].map((imgsrc) => ({ imgsrc })),
      goods_banner: goods.picture,
      goods_name: goods.name,
      goods_content: goods.about,
      goods_price: price,
      goods_price_true: price,
      goods_price_vip: memberPrice || '0.00',
      goods_price_vip_true: memberPrice || '0.00',
      user_get_bouns: points && `购买赠送${points}`,
      goods_is_gift: goods.isGift ? 1 : 0,
      goods_is_online: shop.hasPremises ? 0 : 1,
      goods_show_url: `${origin}/goods/${id}`,
      share_url: `${origin}/invite?GOODS=${id}`,
      goods_shop_id: shop.id,
      shop_type: shop.hasPremises ? 'store' : 'shop',
      shop_name: shop.name,
      shop_banner_show: shop.picture,
      shop_address_show: shop.address,
      shop_address: shop.address,
      shop_map_latitude: shop.latitude,
      shop_map_longitude: shop.longitude,
      shop_phone: shop.phone,
      shop_vip: shop.hasGifts ? 1 : 0,
      view_type_txt: category[1],
      post_type_txt: shop.hasPremises ? '到店自提' : '包邮',
    };
  },
};

export const pages: Pages = {
  '/goods/': ({ request }) => goodsPage(goodsOf(pathOf(request).slice('/goods/'.length))),
};
