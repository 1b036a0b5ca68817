// Buying in the mall: the checkout, the delivery addresses and the buyer's orders.
import type { addressPage, DeliveryAddress } from '../../src/pages/mall/addresses/address';
import type { OrderCheckedSummary } from '../../src/pages/mall/checkout/orderSummary';
import type {
  mallOrderPage,
  MallOrderRecord,
  OrderCounts,
} from '../../src/pages/mall/orders/mallOrder';
import { type Actions, done, page, Refusal, type Sent, type UserCall } from '../server/protocol';
import { needsCheck } from '../world/checks';
import {
  type Address,
  addressesOf,
  firstAddressOf,
  makeDefault,
  removeAddress,
  saveAddress,
} from '../world/mall/addresses';
import { groupsOf, linesOf, pointsIn, readBasket, sumsOf } from '../world/mall/cart';
import { pointsText } from '../world/mall/goods';
import { orderRecordOf, stepTime } from '../world/mall/orderRecord';
import {
  cancel,
  discountOf,
  type MallOrder,
  mallOrderOf,
  mallOrdersOf,
  type MallState,
  needStock,
  orderGoods,
  receive,
  refund,
  sendBack,
  sendParcel,
} from '../world/mall/orders';
import { isMember } from '../world/membership';
import { payTypes } from '../world/payments';
import type { User } from '../world/users';

const STATES: MallState[] = ['unpaid', 'paid', 'sent', 'finished', 'returned'];
const STATE_TEXTS = ['待支付', '待发货', '待收货', '已完成', '售后'];

const addressRow = ({ isDefault, ...address }: Address): Sent<DeliveryAddress> => ({
  ...address,
  is_default: isDefault ? 'yes' : 'no',
});

const flag = (isSet: boolean) => (isSet ? 1 : 0);

function orderRow(order: MallOrder): Sent<MallOrderRecord> {
  const { state, times, isKept } = order;
  const isPaid = state === 'paid';
  return {
    ...orderRecordOf(order),
    state: STATES.indexOf(state),
    state_show: isKept ? '商铺代管' : STATE_TEXTS[STATES.indexOf(state)]!,
    user_get_bouns: pointsText(pointsIn(order.lines)),
    stop_time: stepTime(times.returned),
    stop_tips: order.reason,
    stop_goods_array: groupsOf(order.lines),
    is_view_button_stop: flag(state === 'sent' || state === 'finished'),
    is_view_button_finish: flag(state === 'sent'),
    is_view_button_cancel: flag(state === 'unpaid'),
    is_view_button_cancel_money: flag(isPaid && !isKept),
    buy_type: flag(isKept),
    buy_type_txt1: isKept ? '申请发货' : '',
    buy_type_txt2: isKept ? '申请退款' : '',
    tips_list: isKept ? [{ label: '代管期限', value: '下单后一年', color: '#D89A3D' }] : [],
  };
}

const countsOf = (user: User): Sent<OrderCounts> => {
  const count = (state: MallState) =>
    mallOrdersOf(user).filter((order) => order.state === state).length;
  return {
    OrderSum0: count('unpaid'),
    OrderSum1: count('paid'),
    OrderSum2: count('sent'),
    OrderSum3: count('finished'),
    OrderSum4: count('returned'),
  };
};

const holds = ({ number, lines }: MallOrder, word: string) =>
  number.includes(word) ||
  groupsOf(lines).some(
    ({ store_name, shop }) =>
      String(store_name).includes(word) || shop.some(({ name }) => String(name).includes(word)),
  );

/**
 * Returns the order with the requested number, or else a page of the orders that match the requested state and search
 * text.
 */
function list(call: UserCall) {
  const { user, field } = call;
  if (field('number')) return [mallOrderOf(user, field('number'))];
  const wanted = mallOrdersOf(user)
    .filter(({ state }) => !field('state') || state === STATES[Number(field('state'))])
    .filter((order) => holds(order, field('word')));
  return page(wanted, call);
}

/** An action that changes one order. `name` is the beginning of its field names. */
const change =
  (answer: string, work: (order: MallOrder, reason: string) => void, name = 'order') =>
  (call: UserCall) => {
    needsCheck(call);
    const reason = call.field(`${name}_tips`);
    work(mallOrderOf(call.user, call.field(`${name}_number`)), reason);
    return done(answer);
  };

export const actions: Actions = {
  order_create_init({ user, field }): Sent<OrderCheckedSummary> {
    const basket = readBasket(field('shop_id_str'));
    needStock(basket);
    const lines = linesOf(basket);
    const { full, toPay } = sumsOf(user, lines);
    const address = firstAddressOf(user);
    return {
      goodsResultData: groupsOf(lines),
      addressArray: address ? [addressRow(address)] : [],
      payTypeArray: payTypes(user, toPay),
      payGroupArray: [{ g_pay_type: 'money' }],
      OrderGoodsSum: lines.reduce((all, { sum }) => all + sum, 0),
      OrderMoneySum: full,
      OrderPreferential: discountOf({ full, toPay }),
      OrderMoneyPaySum: toPay,
      OrderMoneyBounsSum: pointsText(pointsIn(lines)),
      user_vip: flag(isMember(user)),
    };
  },

  order_create(call) {
    needStock(readBasket(call.field('shop_id_str')));
    return orderGoods(call);
  },

  view_address_list: (call): Sent<typeof addressPage> => ({
    resultData: page(addressesOf(call.user).map(addressRow), call),
  }),

  add_address({ user, field }) {
    const home = {
      name: field('name'),
      mobile: field('mobile'),
      province: field('province'),
      city: field('city'),
      area: field('area'),
      address: field('address'),
      isDefault: field('default') === 'yes',
    };
    const isComplete = home.name && home.mobile && home.province && home.address;
    if (!isComplete) throw new Refusal('请填写完整的收货信息');
    saveAddress(user, field('number'), home);
    return done('保存成功');
  },

  default_address({ user, field }) {
    makeDefault(user, field('number'));
    return done('设置成功');
  },

  delete_address({ user, field }) {
    removeAddress(user, field('number'));
    return done('删除成功');
  },

  order_list: (call): Sent<OrderCounts & typeof mallOrderPage> => ({
    orderListArray: list(call).map(orderRow),
    ...countsOf(call.user),
  }),

  order_finish: change('已确认收货', receive),
  order_cancel: change('订单已取消', cancel),
  order_cancel_back: change('退款已提交', refund),
  order_stop: change('售后申请已提交', sendBack, 'shop'),
  order_request_send: change('已通知商铺发货', sendParcel),
  order_request_back_money: change('退款已提交', (order) => refund(order, '代管商品退款')),
};
