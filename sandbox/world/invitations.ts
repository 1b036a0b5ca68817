// Who has invited whom, and what it has earned the inviters.
import { NEIGHBOURS } from './neighbours';
import { sumOf } from './rewards';
import { type User, users } from './users';

const LIN = '100286';
const CHEN = '100357';
const DIRECT = 0.8;

/** The first half came by 林晓雨, the others by 陈嘉豪. */
const HALF = NEIGHBOURS.length / 2;
const neighbourInviters = new Map(
  NEIGHBOURS.map(({ id }, index) => [id, index < HALF ? LIN : CHEN]),
);

/** "" for whoever has come alone. */
export const inviterOf = ({ id }: User) =>
  neighbourInviters.get(id) ?? (id === LIN || id.startsWith('1006') ? '' : LIN);

/** What somebody has bought so far, in cents. */
export const spendingOf = ({ id }: User) => (Number(id) % 3 ? 0 : (Number(id) % 17) * 5900);

const invitedBy = (id: string) => [...users().values()].filter((user) => inviterOf(user) === id);

/** Those whom the user has invited, and all who came by them in turn. */
export function teamOf({ id }: User) {
  const direct = invitedBy(id);
  const others = direct.flatMap((member) => invitedBy(member.id));
  return { direct, all: [...direct, ...others] };
}

/** In cents: a part of it came by those whom the user has invited, the rest by those whom these brought. */
export function earningsOf(user: User) {
  const all = Math.round(Number(sumOf(user, 'invitation')) * 100);
  return { all, fromDirect: Math.round(all * DIRECT) };
}
