// The users and their logins.
import { randomUUID } from 'node:crypto';

import { dayText, daysFrom } from './clock';
import { NEIGHBOURS } from './neighbours';
import { picture } from './pictures';
import { worldPart } from '../server/world';

/** The accounts at the start. `session` is the token of a login that always exists. */
export const ACCOUNTS = [
  {
    name: '林晓雨',
    about: 'verified, with money in the wallet; has "升级账户" and "扫码收款"',
    id: '100286',
    phone: '13816620286',
    session: 'a1f5c2d0-100286',
    signature: '慢慢来，比较快',
    sex: 2,
    tradePassword: '246810',
    isVerified: true,
    isManager: true,
    memberUntil: dayText(daysFrom(new Date(), 100)),
  },
  {
    name: '陈嘉豪',
    about: 'runs a shop, a friend of 林晓雨',
    id: '100357',
    phone: '13902357788',
    session: 'b7e02c99-100357',
    signature: '老街咖啡，每天现烘',
    sex: 1,
    tradePassword: '135790',
    isVerified: true,
    memberUntil: '',
  },
  {
    name: '王思琪',
    about: 'new: not verified, no money, no payment password',
    id: '100419',
    phone: '15021904190',
    session: 'c3d86f1b-100419',
    signature: '',
    sex: 2,
    tradePassword: '',
    isVerified: false,
    memberUntil: '',
  },
  {
    name: '赵子墨',
    about: 'review account: sees the reduced app',
    id: '100533',
    phone: '18600553300',
    session: 'd94b7a20-100533',
    signature: '随便看看',
    sex: 1,
    tradePassword: '',
    isVerified: false,
    memberUntil: '',
    isReview: true,
  },
  {
    name: '苏青',
    about: 'sells online: 山青家居',
    id: '100612',
    phone: '18317756120',
    session: 'e5c81f60-100612',
    signature: '让家里的每个角落都好用',
    sex: 2,
    tradePassword: '112233',
    isVerified: true,
    memberUntil: '',
  },
] as const satisfies readonly (Seed & { name: string; about: string; session: string })[];

export type AccountName = (typeof ACCOUNTS)[number]['name'];

interface Seed {
  /** Digits only, since calls need a number. */
  id: string;
  phone: string;
  signature: string;
  /** 0: unknown, 1: man, 2: woman. */
  sex: 0 | 1 | 2;
  /** "" if the user has not set one. */
  tradePassword: string;
  isVerified: boolean;
  /** Can upgrade other accounts, and collect payments by scanning the payer's code. */
  isManager?: boolean;
  /** The last day of the membership; "" if the user never had one. */
  memberUntil: string;
  /** Sees the reduced app. */
  isReview?: boolean;
}

export interface User extends Seed {
  nickname: string;
  avatar: string;
}

const portrait = ({ id, sex }: Pick<Seed, 'id' | 'sex'>) =>
  picture('avatar', `${sex === 2 ? 'woman' : 'man'}-${id}`);

/** A user with defaults for everything that is not in `known`. */
const plainUser = (known: Pick<User, 'id' | 'nickname'> & Partial<User>): User => ({
  phone: `139${known.id.padStart(8, '0')}`,
  signature: '',
  sex: 0,
  tradePassword: '',
  isVerified: false,
  memberUntil: '',
  avatar: picture('avatar', known.id),
  ...known,
});

/** By id. */
export const users = worldPart(() => {
  const accounts = ACCOUNTS.map(({ name, about, session, ...seed }): User => ({
    ...seed,
    nickname: name,
    avatar: portrait(seed),
  }));
  const neighbours = NEIGHBOURS.map(({ name, ...known }) =>
    plainUser({ ...known, nickname: name, avatar: portrait(known) }),
  );
  return new Map([...accounts, ...neighbours].map((user) => [user.id, user]));
});

/** The users whom nobody signs in as. Only these have orders from before the start. */
export const neighbours = () => NEIGHBOURS.map(({ id }) => users().get(id)!);

export const userByPhone = (phone: string) =>
  [...users().values()].find((user) => user.phone === phone);

export function addUser(phone: string, nickname = `Orbelle用户${phone.slice(-4)}`): User {
  const user = plainUser({ id: String(100_600 + users().size), phone, nickname });
  users().set(user.id, user);
  return user;
}

/** The user of a login. The token ends with the user's id, so that it is still valid after a restart of the sandbox. */
export const userOf = (session: string): User | null => users().get(session.split('-')[1]!) ?? null;

/** Returns a new token. Older ones stay valid, since a user can sign in on several devices. */
export const startSession = ({ id }: User) => `${randomUUID().slice(0, 8)}-${id}`;

/** The answer to a login. */
export function loginRecord(user: User, session: string) {
  return {
    session_id: session,
    username: user.id,
    uname: user.nickname,
    login_type: 'mobile',
    location: '86',
    local: '86',
    phone: user.phone,
    email: '',
    lifetime: '',
    is_message: 0,
    is_google: 0,
    is_email: 1,
    is_update_password: 0,
    is_set_trade_password: 0,
    is_set_password: 0,
    request_url: '',
    check_version: user.isReview ? 1 : 0,
  };
}
