import '../GOD';
import { Db } from '../storage/Db';
import {
  type NotedPayment,
  type PaymentNote,
  reportLostPayments,
  whileNoted,
} from './paymentNotes';

const PAYMENT: NotedPayment = {
  unanswered: '未收到支付结果',
  record: ['MallOrder', { index: 1 }],
};

const stored = async () => Object.keys((await Db.tag('')) ?? {});

/** Ends the run that has noted the payments, and returns what the next start reports. */
async function reported() {
  const reports: PaymentNote[] = [];
  for (const key of await stored()) await Db.update(key, { run: 'ended' });
  await reportLostPayments(async (payment) => reports.push(payment));
  return reports;
}

beforeEach(async () => {
  await Db.clearTag(true);
  GOD.userinfo.username = '100286';
});

test('a payment is noted before it is sent, and the note is deleted after the answer', async () => {
  const send = async () => stored();
  const [one, other] = await Promise.all([whileNoted(PAYMENT, send), whileNoted(PAYMENT, send)]);
  expect(new Set([...one, ...other]).size).toBe(2);
  expect(await stored()).toEqual([]);

  jest.spyOn(Db, 'set').mockRejectedValueOnce(new Error('full'));
  expect(await whileNoted(PAYMENT, async () => 'paid')).toBe('paid');
});

test('a payment without an answer is reported once, and only to its user', async () => {
  void whileNoted(PAYMENT, () => new Promise(() => {}));
  await new Promise((resolve) => setTimeout(resolve));
  GOD.userinfo.username = '100357';
  expect(await reported()).toEqual([]);
  GOD.userinfo.username = '100286';
  const [payment, ...others] = await reported();
  expect(payment).toMatchObject({ route: 'MallOrder', params: { index: 1 } });
  expect(others).toEqual([]);
  expect(await reported()).toEqual([]);
});
