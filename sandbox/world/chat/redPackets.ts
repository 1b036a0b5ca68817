// Red packets and transfers in the chat: their money, and who has taken it.
import { Refusal, type UserCall } from '../../server/protocol';
import { worldPart } from '../../server/world';
import { needsTradePassword } from '../checks';
import { timeText } from '../clock';
import { balanceOf, book } from '../ledger';
import { fromCents, toCents } from '../money';
import type { User } from '../users';
import { groups } from './groups';

const TRANSFER = 1;
const GROUP_PACKET = 3;
const RANDOM = 2;

interface Share {
  user: User;
  cents: number;
  time: Date;
}

interface Packet {
  id: string;
  sender: User;
  room: string;
  mode: number;
  type: number;
  title: string;
  created: Date;
  /** The shares that nobody has taken yet, in cents. */
  left: number[];
  taken: Share[];
  returned?: Date;
}

const packets = worldPart(() => new Map<string, Packet>());

const sum = (amounts: readonly number[]) => amounts.reduce((all, each) => all + each, 0);

const nameOf = (mode: number) => (mode === TRANSFER ? '转账' : '红包');

/** Divides randomly. Each share is at least one cent, and at most twice the average of the remaining money. */
function divide(total: number, count: number): number[] {
  const shares: number[] = [];
  for (let left = total, people = count; people > 0; people--) {
    const most = Math.floor((2 * left) / people);
    const share =
      people === 1
        ? left
        : Math.max(1, Math.min(left - people + 1, Math.ceil(Math.random() * most)));
    shares.push(share);
    left -= share;
  }
  return shares;
}

export function sendPacket(call: UserCall) {
  const { user, field } = call;
  needsTradePassword(call);
  const [amount, count] = [toCents(field('coin_sum')), Number(field('group_hb_sum'))];
  const [mode, type] = [Number(field('mode')), Number(field('group_hb_type'))];
  if (!(amount > 0)) throw new Refusal('金额不正确');
  const most = groups().get(field('obj_id'))?.members.length ?? 1;
  if (!(count > 0 && count <= most)) throw new Refusal('红包个数不正确');
  const isShared = mode === GROUP_PACKET && type === RANDOM;
  const left = isShared ? divide(amount, count) : Array<number>(count).fill(amount);
  if (left.some((share) => share < 1)) throw new Refusal('单个红包不能少于0.01元');
  const id = `T${packets().size + 1}`;
  const amountText = `-${fromCents(sum(left))}`;
  book(user, { purpose: 'gift', title: `发出${nameOf(mode)}`, amount: amountText, order: id });
  const packet: Packet = {
    id,
    sender: user,
    room: field('obj_id'),
    mode,
    type,
    title: field('title') || (mode === TRANSFER ? '' : '恭喜发财，大吉大利'),
    created: new Date(),
    left,
    taken: [],
  };
  packets().set(packet.id, packet);
  return { transfer_id: packet.id, title: packet.title, money: fromCents(sum(left)) };
}

function packetFor(user: User, id: string) {
  const packet = packets().get(id);
  const members = packet && (groups().get(packet.room)?.members ?? [packet.room]);
  const canSee = packet?.sender === user || members?.includes(user.id);
  if (!packet || !canSee) throw new Refusal('红包不存在');
  return packet;
}

export function takeShare(user: User, id: string) {
  const packet = packetFor(user, id);
  const isGroup = packet.mode === GROUP_PACKET;
  if (packet.returned) throw new Refusal('已超过24小时，款项已退回');
  if (packet.taken.some((share) => share.user === user)) throw new Refusal('您已经领取过了');
  if (!isGroup && packet.sender === user) throw new Refusal('等待对方领取');
  const cents = packet.left.shift();
  if (cents === undefined) throw new Refusal('手慢了，红包派完了');
  packet.taken.push({ user, cents, time: new Date() });
  const title = `收到${nameOf(packet.mode)}`;
  book(user, { purpose: 'gift', title, amount: fromCents(cents), order: id });
}

/** Returns the remaining money to the sender, as the server does after a day. For tests. */
export function returnPacket(id: string) {
  const packet = packets().get(id)!;
  const title = `${nameOf(packet.mode)}退款`;
  book(packet.sender, { purpose: 'gift', title, amount: fromCents(sum(packet.left)), order: id });
  packet.left = [];
  packet.returned = new Date();
}

export function packetRecord(user: User, id: string) {
  const { sender, mode, type, title, created, left, taken, returned } = packetFor(user, id);
  const own = taken.find((share) => share.user === user);
  const isTransfer = mode === TRANSFER;
  const isTaken = own !== undefined || (!left.length && !returned);
  const isOpen = left.length > 0 && (isTransfer || mode === GROUP_PACKET || sender !== user);
  const best = left.length ? undefined : taken.toSorted((a, b) => b.cents - a.cents)[0];
  const all = taken.length + left.length;
  const amount = own?.cents ?? taken[0]?.cents ?? left[0] ?? 0;
  const partner = isTransfer && (sender === user ? '对方' : '您');
  return {
    get_state: isTaken ? 2 : returned ? 3 : isOpen ? 1 : 0,
    get_money: isTransfer || own ? fromCents(amount) : '',
    get_redluck_infomation: partner
      ? isTaken
        ? `${partner}已收款`
        : returned
          ? '已退款'
          : `待${partner}收款`
      : `已领取${taken.length}/${all}个`,
    create_time: timeText(created),
    get_time: taken[0] ? timeText(taken[0].time) : '',
    trade_back_time: returned ? timeText(returned) : '',
    mode,
    group_type: mode === GROUP_PACKET ? type : 0,
    redluck_title: title,
    send_headimg: sender.avatar,
    send_name: sender.nickname,
    is_manager: own ? 1 : 0,
    best_id: mode === GROUP_PACKET && type === RANDOM ? (best?.user.id ?? '') : '',
    group_get_list: isTransfer
      ? []
      : taken.map((share) => ({
          g_get_id: share.user.id,
          g_get_name: share.user.nickname,
          g_get_imgsrc: share.user.avatar,
          g_get_time: timeText(share.time),
          g_get_price: fromCents(share.cents),
        })),
  };
}

export const purseOf = (user: User, room: string) => ({
  group_person: String(groups().get(room)?.members.length ?? 0),
  money_cash: balanceOf(user),
  tips: '',
});
