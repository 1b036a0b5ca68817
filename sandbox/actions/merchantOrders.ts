// The orders of a shop that are sent by parcel, for its merchant.
import type {
  MerchantOrderCounts,
  merchantOrderPage,
  MerchantOrderRecord,
} from '../../src/pages/merchant/orders/merchantOrder';
import { type Actions, done, page, Refusal, type Sent, type UserCall } from '../server/protocol';
import { needsCheck, needsTradePassword } from '../world/checks';
import { groupsOf } from '../world/mall/cart';
import { ownShop } from '../world/mall/merchants';
import { orderRecordOf } from '../world/mall/orderRecord';
import { type MallOrder, ordersOfShop, sendParcel } from '../world/mall/orders';
import type { Shop } from '../world/mall/shops';
import { creditedOf } from '../world/mall/takings';

const STATE_TEXTS = ['待支付', '待发货', '已发货', '已完成', '售后中', '已退款'];

function stateOf({ state, isRefunded }: MallOrder) {
  if (state === 'returned') return isRefunded ? 5 : 4;
  return ['unpaid', 'paid', 'sent', 'finished'].indexOf(state);
}

const rowOf =
  (shop: Shop) =>
  (order: MallOrder): Sent<MerchantOrderRecord> => {
    const { number, user } = order;
    const state = stateOf(order);
    return {
      ...orderRecordOf(order),
      order_number: number,
      state,
      state_show: STATE_TEXTS[state]!,
      user_id: user.id,
      user_id_ico: user.avatar,
      order_shop_get_money: order.isRefunded ? '0.00' : creditedOf(order.toPay),
      stop_goods_array: groupsOf(order.lines).map((group) => ({
        ...group,
        store_number: shop.id,
        shop_type: shop.hasPremises ? 'store' : 'shop',
      })),
    };
  };

/** The latest first. */
const soldBy = (shop: Shop) =>
  ordersOfShop(shop).toSorted((one, other) => +other.times.placed! - +one.times.placed!);

function orderOf(call: UserCall, number: string) {
  const order = ordersOfShop(ownShop(call.user)).find((each) => each.number === number);
  if (!order) throw new Refusal('订单不存在');
  return order;
}

const holds = ({ number, user, address, lines }: MallOrder, word: string) =>
  [number, user.id, address.name, address.mobile].some((text) => text.includes(word)) ||
  groupsOf(lines).some(({ shop }) => shop.some(({ name }) => String(name).includes(word)));

/**
 * Returns the order with the requested number, or else a page of the orders that match the requested state and search
 * text.
 */
function list(call: UserCall, shop: Shop) {
  const { field } = call;
  if (field('number')) return [orderOf(call, field('number'))];
  const wanted = soldBy(shop)
    .filter((order) => field('state') === 'order_sum' || stateOf(order) === Number(field('state')))
    .filter((order) => holds(order, field('word')));
  return page(wanted, call);
}

function countsOf(shop: Shop): Sent<MerchantOrderCounts> {
  const states = ordersOfShop(shop).map(stateOf);
  const count = (wanted: number) => states.filter((state) => state === wanted).length;
  return {
    OrderSum: states.length,
    OrderSum1: count(1),
    OrderSum2: count(2),
    OrderSum3: count(3),
    OrderSum4: count(5),
    OrderSumAsk: count(4),
  };
}

export const actions: Actions = {
  order_manager_list(call): Sent<MerchantOrderCounts & typeof merchantOrderPage> {
    const shop = ownShop(call.user);
    return { orderListArray: list(call, shop).map(rowOf(shop)), ...countsOf(shop) };
  },

  order_send(call) {
    const { field } = call;
    needsCheck(call);
    needsTradePassword(call);
    if (!field('send_name') || !field('send_number')) throw new Refusal('请填写物流信息');
    sendParcel(orderOf(call, field('order_number')), field('send_name'), field('send_number'));
    return done('发货成功');
  },
};
