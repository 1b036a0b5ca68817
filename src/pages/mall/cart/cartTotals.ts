import type { GoodsLine } from '@/components/goods/goods';
import { BC } from '@/utils/number';

/** The price of the lines, their price for members, and the difference. */
export function cartTotals(lines: Iterable<GoodsLine>) {
  let [full, member] = [BC.add(0, 0), BC.add(0, 0)];
  for (const { sum, price, price_vip_run } of lines) {
    full = BC.add(full, BC.mul(price, sum));
    member = BC.add(member, BC.mul(price_vip_run, sum));
  }
  const [toPay, forMembers] = [full.toFixed(2), member.toFixed(2)];
  return { full: toPay, member: forMembers, saved: BC.sub(toPay, forMembers).toFixed(2) };
}
