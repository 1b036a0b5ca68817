// Who has invited whom, and what it has earned the inviters: a part of what was bought by those they brought, and a
// smaller one of what was bought by those whom these brought.
import { NEIGHBOURS } from './neighbours';
import { type User, users } from './users';

const LIN = '100286';
const CHEN = '100357';
const DIRECT = 0.1;
const INDIRECT = 0.05;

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

const sum = (people: readonly User[]) =>
  people.reduce((total, person) => total + spendingOf(person), 0);

/** In cents. */
export function earningsOf(user: User) {
  const { direct, all } = teamOf(user);
  const fromDirect = Math.round(sum(direct) * DIRECT);
  return { fromDirect, all: fromDirect + Math.round((sum(all) - sum(direct)) * INDIRECT) };
}
