// Chat groups: creating them, their settings, members and notices.
import type {
  candidatePage,
  groupAnswer,
  groupCardAnswer,
  groupPage,
  madeGroup,
  memberPage,
  noticePage,
} from '../../src/modules/rn-chat/groups/group';
import { type Actions, done, page, Refusal, type Sent } from '../server/protocol';
import {
  createGroup,
  type Group,
  groupOf,
  groups,
  groupsOf,
  membersOf,
  nameHere,
  ownGroup,
  publish,
} from '../world/chat/groups';
import { findUser, friendsOf, isFound, personRow } from '../world/chat/people';
import { arrangementOf } from '../world/chat/rooms';
import { timeText } from '../world/clock';
import type { User } from '../world/users';

const isOwner = ({ owner }: Group, { id }: User) => (owner === id ? 1 : 0);

/** The changes that only the owner can make, by the type of the request. */
const CHANGES: Record<string, (group: Group, words: string, isNew: boolean) => void> = {
  name(group, words) {
    if (!words.trim()) throw new Refusal('群聊名称不能为空');
    group.name = words;
  },
  friends_add_yes(group) {
    group.isOpen = true;
  },
  friends_add_no(group) {
    group.isOpen = false;
  },
  stop(group) {
    group.isSilent = true;
  },
  start(group) {
    group.isSilent = false;
  },
  delete({ id }) {
    groups().delete(id);
  },
  minus(group, words) {
    const leaving = words.split(',').filter((id) => id !== group.owner);
    group.members = group.members.filter((id) => !leaving.includes(id));
  },
  bbs(group, words, isNew) {
    const [current] = group.notices;
    if (isNew || !current) publish(group, words);
    else current.content = words;
  },
};

/** Members can add friends. A user who has scanned the group's code joins alone. */
function addMembers(user: User, group: Group, ids: string[]) {
  const isJoining = ids.length === 1 && ids[0] === user.id;
  if (!isJoining) {
    groupOf(user, group.id);
    if (!group.isOpen && group.owner !== user.id) throw new Refusal('群主未开放邀请好友');
  }
  const added = ids.map((id) => findUser(id).id).filter((id) => !group.members.includes(id));
  group.members.push(...added);
}

const findGroup = (id: string) => {
  const found = groups().get(id);
  if (!found) throw new Refusal('该群不存在或已解散');
  return found;
};

export const actions: Actions = {
  group_show({ user, field }): Sent<typeof groupAnswer> {
    const group = groupOf(user, field('group_number'));
    const { isTop, isQuiet } = arrangementOf(user, group.id);
    return {
      groupShowArray: [
        {
          group_name: group.name,
          group_bbs: group.notices[0]?.content ?? '',
          is_manager: isOwner(group, user),
          group_add_user: group.isOpen ? 1 : 0,
          group_state: group.isSilent ? 2 : 1,
          is_notips: isQuiet ? 1 : 0,
          is_top: isTop ? 1 : 0,
          group_my_name: group.nicknames.get(user.id) ?? '',
          persion_array: membersOf(group).map((member) => ({
            s_uid: member.id,
            s_face: member.avatar,
            s_name: nameHere(user, group, member),
          })),
        },
      ],
    };
  },

  group_update_manager({ user, field }) {
    const [type, words] = [field('type'), field('msg')];
    if (type === 'add') {
      addMembers(user, findGroup(field('group_number')), words.split(',').filter(Boolean));
      return done('已加入群聊');
    }
    const change = CHANGES[type];
    if (!change) throw new Refusal('暂不支持该操作');
    change(ownGroup(user, field('group_number')), words, field('is_new') === '1');
    return done(type === 'delete' ? '群聊已解散' : '修改成功');
  },

  group_set_name({ user, field }) {
    groupOf(user, field('group_number')).nicknames.set(user.id, field('new_name'));
    return done('修改成功');
  },

  group_user_out({ user, field }) {
    const group = groupOf(user, field('group_number'));
    if (group.owner === user.id) throw new Refusal('群主不能退出群聊，可以解散群聊');
    group.members = group.members.filter((id) => id !== user.id);
    return done('已退出群聊');
  },

  group_infomation_show({ user, field, origin }): Sent<typeof groupCardAnswer> {
    const { id, name, face, members } = findGroup(field('group_number'));
    return {
      groupInfomationShowArray: [
        {
          group_name: name,
          group_img: face,
          group_person: members.length,
          is_jolin: members.includes(user.id) ? 0 : 1,
        },
      ],
      linkUrl: `${origin}/invite?GID=${id}`,
    };
  },

  group_bbs_read({ user, field }) {
    const { notices } = groupOf(user, field('group_number'));
    notices.find(({ number }) => number === field('number'))?.readers.add(user.id);
  },

  group_bbs_list(call): Sent<typeof noticePage> {
    const { user, field } = call;
    const group = groupOf(user, field('group_number'));
    const is_manager = isOwner(group, user);
    return {
      bbsListArray: page(group.notices, call).map(({ number, content, time }) => ({
        number,
        content,
        time: timeText(time).slice(0, 16),
        is_manager,
      })),
      is_manager,
    };
  },

  group_bbs_delete({ user, field }) {
    const group = ownGroup(user, field('group_number'));
    group.notices = group.notices.filter(({ number }) => number !== field('number'));
    return done('公告已删除');
  },

  group_create({ user, field }) {
    const others = field('group_user').split(',').map(findUser);
    const { id, name } = createGroup(user, others);
    const made: Sent<typeof madeGroup> = { group_number_im: id, room_name: name };
    return done('群聊已创建', made);
  },

  group_list: (call): Sent<typeof groupPage> => ({
    groupListArray: page(groupsOf(call.user), call).map(({ id, name, face, members, notices }) => ({
      group_number_im: id,
      group_name: name,
      group_img: face,
      group_person: members.length,
      group_bbs: notices[0]?.content ?? '',
    })),
  }),

  /** Friends who can be added, or members who can be removed. */
  po_friends_list_group(call): Sent<typeof candidatePage> {
    const { user, field } = call;
    const group = groupOf(user, field('group_id'));
    const people = field('type') === 'friends' ? friendsOf(user) : membersOf(group);
    const found = people.filter((person) => isFound(user, person, field('word')));
    return {
      friendsListArray: page(found, call).map((person) => ({
        ...personRow(user, person),
        po_is_have: group.members.includes(person.id) ? 1 : 0,
      })),
      group_person: group.members.length,
    };
  },

  po_friends_list_group_seach(call): Sent<typeof memberPage> {
    const { user, field } = call;
    const group = groupOf(user, field('group_id'));
    const found = membersOf(group).filter(
      (member) =>
        isFound(user, member, field('word')) ||
        nameHere(user, group, member).includes(field('word')),
    );
    return {
      friendsListArray: page(found, call).map((member) => ({
        ...personRow(user, member),
        po_uname: nameHere(user, group, member),
      })),
      group_person: group.members.length,
      is_manager: isOwner(group, user),
    };
  },
};
