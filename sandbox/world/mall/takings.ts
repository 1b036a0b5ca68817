// The income of the shops, by parcels, at the counter and by scanned codes. It goes to the balance of the owner, who can
// withdraw it like any other money.
import { BC } from '../../../src/utils/number';
import { worldLists } from '../../server/world';
import { daysFrom } from '../clock';
import type { Booking } from '../ledger';
import { neighbours, type User, users } from '../users';
import { shopOfUser } from './merchants';
import { pastOrders } from './pastOrders';
import type { Shop } from './shops';

/** The titles of the ledger's entries. */
export const SALE = {
  parcel: '订单结算',
  counter: '到店收款',
  scan: '扫码收款',
  refund: '订单退款',
} as const;

type SaleKind = keyof typeof SALE;

/** The part of a payment that the shop gets. The rest is a fee. */
const CREDITED = '0.95';

export const creditedOf = (paid: string) => BC.mul(paid, CREDITED).toFixed(2);

export function saleOf(kind: SaleKind, paid: string, order: string): Booking {
  const amount = creditedOf(paid);
  const fee = BC.sub(paid, amount).toFixed(2);
  return { purpose: 'sale', title: SALE[kind], amount, fee, order };
}

/** A payment by the code on the counter. */
export interface Receipt {
  payer: User;
  time: Date;
  /** Decimal texts. `credited` is the part that the shop gets. */
  paid: string;
  credited: string;
}

const OLD_STREET_CAFE = '6101';
const RECEIPTS = 26;
const FIRST_RECEIPT = 60_926;

/** By shop. The latest receipt is the first. */
const receipts = worldLists<Receipt>(() => {
  const guests = neighbours();
  const ofCafe = Array.from({ length: RECEIPTS }, (_, index): Receipt => {
    const paid = (18 + ((index * 37) % 90) + (index % 4) * 0.5).toFixed(2);
    return {
      payer: guests[(index * 7) % guests.length]!,
      time: daysFrom(new Date(), -index * 0.83),
      paid,
      credited: creditedOf(paid),
    };
  });
  return { [OLD_STREET_CAFE]: ofCafe };
});

export const receiptsOf = ({ id }: Shop): readonly Receipt[] => receipts(id);

/** The income of a shop's owner from before the start of the sandbox. Empty for other users. */
export function pastSales(userId: string): [Date, Booking][] {
  const shop = shopOfUser(users().get(userId)!);
  if (!shop) return [];
  const counter = receiptsOf(shop).map(({ time, paid }, index): [Date, Booking] => [
    time,
    saleOf('counter', paid, `R${FIRST_RECEIPT - index}`),
  ]);
  const parcels = pastOrders()
    .filter(({ lines, times }) => lines[0]!.goods.shop.id === shop.id && times.finished)
    .flatMap(({ number, times, toPay, isRefunded }) => {
      const sold: [Date, Booking] = [times.finished!, saleOf('parcel', toPay, number)];
      const back: [Date, Booking] = [times.returned!, saleOf('refund', `-${toPay}`, number)];
      return isRefunded ? [sold, back] : [sold];
    });
  return [...counter, ...parcels];
}
