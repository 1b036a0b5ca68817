// The chat groups, with their members, settings and notices.
import { Refusal } from '../../server/protocol';
import { worldCounter, worldPart } from '../../server/world';
import { daysFrom } from '../clock';
import { NEIGHBOURS } from '../neighbours';
import { picture } from '../pictures';
import { type User, users } from '../users';
import { noteOf } from './people';

export interface Notice {
  number: string;
  content: string;
  time: Date;
  /** Ids of the users who have read the notice. */
  readers: Set<string>;
}

export interface Group {
  id: string;
  name: string;
  face: string;
  owner: string;
  /** Ids, in the order of joining. */
  members: string[];
  /** The latest notice is the first. The group shows only this one. */
  notices: Notice[];
  /** Members can add their friends. */
  isOpen: boolean;
  /** Only the owner can write. */
  isSilent: boolean;
  /** The names that members have chosen for this group, by id. */
  nicknames: Map<string, string>;
  since: Date;
}

const notice = (number: number, content: string, daysAgo = 0): Notice => ({
  number: String(number),
  content,
  time: daysFrom(new Date(), -daysAgo),
  readers: new Set(),
});

const group = (id: string, name: string, members: string[], more: Partial<Group> = {}): Group => ({
  id,
  name,
  face: picture('post', `group-${id}`),
  owner: members[0]!,
  members,
  notices: [],
  isOpen: true,
  isSilent: false,
  nicknames: new Map(),
  since: new Date(),
  ...more,
});

export const groups = worldPart(
  () =>
    new Map(
      [
        group('90001', '周末群', ['100286', '100357', '100419'], {
          notices: [notice(7, '周六晚上六点聚餐，老地方见。', 1), notice(3, '这周改成周日。', 9)],
        }),
        group('90002', '老街街坊群', ['100357', '100286', ...NEIGHBOURS.map(({ id }) => id)], {
          notices: [notice(5, '垃圾分类请投到院子东侧的新桶里。', 4)],
        }),
      ].map((each) => [each.id, each]),
    ),
);

const newId = worldCounter(90_003);
const newNoticeNumber = worldCounter(101);

/** Refuses users who are not in the group. */
export function groupOf(user: User, id: string) {
  const found = groups().get(id);
  if (!found?.members.includes(user.id)) throw new Refusal('该群不存在或已解散');
  return found;
}

export function ownGroup(user: User, id: string) {
  const found = groupOf(user, id);
  if (found.owner !== user.id) throw new Refusal('只有群主可以操作');
  return found;
}

export const groupsOf = ({ id }: User) =>
  [...groups().values()].filter(({ members }) => members.includes(id));

export const membersOf = ({ members }: Group) => members.map((id) => users().get(id)!);

/** The name of a member as `user` sees it. */
export const nameHere = (user: User, { nicknames }: Group, member: User) =>
  noteOf(user, member.id).remark || nicknames.get(member.id) || member.nickname;

/** The group's name consists of the names of its first three members. */
export function createGroup(user: User, others: User[]) {
  const id = String(newId());
  const members = [user, ...others];
  const name = members
    .slice(0, 3)
    .map(({ nickname }) => nickname)
    .join('、');
  const created = group(
    id,
    name,
    members.map((member) => member.id),
  );
  groups().set(id, created);
  return created;
}

export function publish(where: Group, content: string) {
  where.notices.unshift(notice(newNoticeNumber(), content));
}
