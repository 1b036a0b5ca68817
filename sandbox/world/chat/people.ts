// Friendships, friend requests, blocked users, and the notes that users keep about each other.
import { Refusal } from '../../server/protocol';
import { worldPart } from '../../server/world';
import { dayText, daysFrom } from '../clock';
import { NEIGHBOURS } from '../neighbours';
import { type User, users } from '../users';

/** What a user has stored about another user. */
export interface Note {
  remark: string;
  tag: string;
  phone: string;
  isOnlyChat: boolean;
  /** Hides the user's posts from the other user. */
  hidesPosts: boolean;
  /** Hides the other user's posts from the user. */
  skipsPosts: boolean;
}

type RequestState = 'open' | 'agreed' | 'rejected' | 'ignored';

interface FriendRequest {
  from: string;
  to: string;
  words: string;
  state: RequestState;
  time: Date;
}

const EMPTY_NOTE: Note = {
  remark: '',
  tag: '',
  phone: '',
  isOnlyChat: false,
  hidesPosts: false,
  skipsPosts: false,
};

const [LIN, CHEN, WANG] = ['100286', '100357', '100419'];

/** The key of a friendship. It does not depend on the order of the ids. */
const pairOf = (one: string, other: string) =>
  one < other ? `${one}-${other}` : `${other}-${one}`;

/** The last two neighbours are no friends yet: they have sent friend requests. */
function firstTies() {
  const known = NEIGHBOURS.slice(0, -2).map(({ id }) => id);
  const asking = NEIGHBOURS.slice(-2).map(({ id }) => id);
  const request = (from: string, daysAgo: number, state: RequestState): FriendRequest => ({
    from,
    to: LIN!,
    words: '你好，我们是邻居',
    state,
    time: daysFrom(new Date(), -daysAgo),
  });
  return {
    friends: new Set([
      pairOf(LIN!, CHEN!),
      pairOf(LIN!, WANG!),
      ...known.map((id) => pairOf(LIN!, id)),
      ...known.slice(0, 6).map((id) => pairOf(CHEN!, id)),
    ]),
    /** By the ids of the note's owner and of the other user: "100286 100357". */
    notes: new Map<string, Note>([
      [
        `${LIN} ${known[0]}`,
        { ...EMPTY_NOTE, remark: '雅婷（瑜伽）', tag: '邻居', phone: '137 6442 0816' },
      ],
    ]),
    /** The ids of the blocking and the blocked user: "100286 100210". */
    blocked: new Set<string>([`${LIN} ${known[9]}`]),
    requests: [
      request(known[1]!, 40, 'agreed'),
      request(asking[0]!, 2, 'open'),
      request(asking[1]!, 0, 'open'),
    ],
  };
}

const ties = worldPart(firstTies);

export function findUser(id: string) {
  const user = users().get(id);
  if (!user) throw new Refusal('用户不存在');
  return user;
}

export const areFriends = (one: string, other: string) => ties().friends.has(pairOf(one, other));

export const noteOf = (user: Pick<User, 'id'>, other: string) =>
  ties().notes.get(`${user.id} ${other}`) ?? EMPTY_NOTE;

export function keepNote(user: User, other: string, note: Partial<Note>) {
  ties().notes.set(`${user.id} ${other}`, { ...noteOf(user, other), ...note });
}

/** The name of `other` as `user` sees it. */
export const nameFor = (user: User, other: User) => noteOf(user, other.id).remark || other.nickname;

export const hasBlocked = (user: string, other: string) => ties().blocked.has(`${user} ${other}`);

export function block(user: User, other: string, isBlocked: boolean) {
  if (isBlocked) ties().blocked.add(`${user.id} ${other}`);
  else ties().blocked.delete(`${user.id} ${other}`);
}

const inOrder = (user: User, people: User[]) =>
  people.sort((one, other) => nameFor(user, one).localeCompare(nameFor(user, other), 'zh-CN'));

export const friendsOf = (user: User) =>
  inOrder(
    user,
    [...users().values()].filter(({ id }) => areFriends(user.id, id)),
  );

export const blockedBy = (user: User) =>
  inOrder(
    user,
    [...users().values()].filter(({ id }) => hasBlocked(user.id, id)),
  );

export const makeFriends = (one: string, other: string) => ties().friends.add(pairOf(one, other));
export const partFriends = (one: string, other: string) =>
  ties().friends.delete(pairOf(one, other));

/** A new request replaces an open one. */
export function askFriend(user: User, to: string, words: string) {
  if (to === user.id) throw new Refusal('不能添加自己为好友');
  if (areFriends(user.id, findUser(to).id)) throw new Refusal('你们已经是好友了');
  if (hasBlocked(to, user.id)) throw new Refusal('对方拒绝接收好友申请');
  const all = ties();
  all.requests = all.requests.filter(
    (each) => each.state !== 'open' || each.from !== user.id || each.to !== to,
  );
  all.requests.push({ from: user.id, to, words, state: 'open', time: new Date() });
}

/** The latest request is the first. */
export const requestsTo = ({ id }: User) =>
  ties()
    .requests.filter(({ to }) => to === id)
    .reverse();

export const waitingFor = (user: User) =>
  requestsTo(user).filter(({ state }) => state === 'open').length;

export function answerRequest(user: User, from: string, state: Exclude<RequestState, 'open'>) {
  const request = requestsTo(user).find((each) => each.from === from && each.state === 'open');
  if (!request) throw new Refusal('该申请已处理');
  request.state = state;
  if (state === 'agreed') makeFriends(user.id, from);
}

/** The texts that the app shows. */
export const REQUEST_STATES: Record<RequestState, string> = {
  open: '',
  agreed: '已同意',
  rejected: '已拒绝',
  ignored: '已忽略',
};

/** Searches in the name, the id and the remark. */
export const isFound = (user: User, other: User, word: string) =>
  [other.nickname, other.id, noteOf(user, other.id).remark].some((text) => text.includes(word));

/** A user in a list of friends, members or blocked users. */
export const personRow = (user: User, other: User, time?: Date) => ({
  po_user_id: other.id,
  po_uname: nameFor(user, other),
  po_user_ico: other.avatar,
  sex: other.sex,
  po_time: time ? dayText(time) : '',
  signature: other.signature,
});
