import { read } from '@/utils/shape';

import { mallOrder, type MallOrderRecord } from './mallOrder';
import { buttonsOf, mallInfoRows } from './mallOrderInfo';

const orderWith = (more: Partial<MallOrderRecord>) => ({ ...read({}, mallOrder), ...more });

test('later states of an order show more rows', () => {
  const labels = (state: number) => mallInfoRows(orderWith({ state })).map(({ label }) => label);
  const placed = ['订单状态', '订单编号', '下单时间'];
  const paid = [...placed, '支付方式', '支付交易号', '付款时间'];
  expect(labels(-1)).toEqual(placed);
  expect(labels(0)).toEqual(placed);
  expect(labels(1)).toEqual(paid);
  expect(labels(3)).toEqual([...paid, '发货时间', '完成时间']);
  expect(labels(4)).toEqual([...paid, '发货时间', '售后时间', '售后备注', '完成时间']);
});

test('the flags and texts of the server decide which buttons an order has', () => {
  const titles = (more: Partial<MallOrderRecord>) =>
    buttonsOf(orderWith(more)).map(({ title }) => title);
  const flags = {
    is_view_button_stop: 1,
    is_view_button_finish: 1,
    is_view_button_cancel: 1,
    is_view_button_cancel_money: 1,
  };
  expect(titles({})).toEqual([]);
  expect(titles({ ...flags, buy_type_txt1: '申请发货' })).toEqual([
    '申请售后',
    '确认收货',
    '取消订单',
    '申请退款',
  ]);
  expect(titles({ is_view_button_cancel_money: 1, buy_type: 1 })).toEqual([]);
  expect(titles({ buy_type: 1, buy_type_txt1: '申请发货', buy_type_txt2: '退货' })).toEqual([
    '申请发货',
    '退货',
  ]);
});
