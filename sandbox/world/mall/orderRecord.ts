// The part of an order's record that is the same for buyers and merchants.
import type { OrderRecord } from '../../../src/components/orders/order';
import type { Sent } from '../../server/protocol';
import { timeText } from '../clock';
import { payIconOf } from '../payments';
import type { Address } from './addresses';
import { discountOf, type MallOrder } from './orders';

export const stepTime = (time?: Date) => (time ? timeText(time) : '');

/** Leaves out the city if it is also the province, like 上海市. */
const addressLine = ({ province, city, area, address }: Address) =>
  [province, city === province ? '' : city, area, address].join('');

/** Without the state, for which buyers and merchants have different numbers and texts. */
export function orderRecordOf(
  order: MallOrder,
): Omit<Sent<OrderRecord>, 'state' | 'state_show' | 'stop_goods_array'> {
  const { times, address } = order;
  return {
    number: order.number,
    time_show: stepTime(times.placed),
    time_pay_show: stepTime(times.paid),
    send_time: stepTime(times.sent),
    finish_time: stepTime(times.finished),
    order_money: order.full,
    preferential_money: discountOf(order),
    pay_money: order.toPay,
    pay_number: order.payment,
    order_pay_type_name: order.payWay,
    order_pay_type_ico: payIconOf(order.user, order.payWay),
    order_name: address.name,
    order_phone: address.mobile,
    order_address: addressLine(address),
    send_name: order.carrier,
    send_number: order.parcel,
  };
}
