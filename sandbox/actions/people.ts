// Friends: the search for users, friend requests, the notes about a friend, and the black list.
import type { blackPage, friendPage, requestPage } from '../../src/modules/rn-chat/people/friend';
import type { foundUser } from '../../src/modules/rn-chat/people/foundUser';
import { type Actions, done, page, Refusal, type Sent } from '../server/protocol';
import {
  answerRequest,
  areFriends,
  askFriend,
  block,
  blockedBy,
  findUser,
  friendsOf,
  hasBlocked,
  isFound,
  keepNote,
  noteOf,
  partFriends,
  personRow,
  REQUEST_STATES,
  requestsTo,
  waitingFor,
} from '../world/chat/people';
import { agree } from '../world/chat/rooms';
import { needsCheck } from '../world/checks';
import { postsFor } from '../world/feed';
import { users } from '../world/users';

const NOBODY = 5020;
const ANSWERS = { 1: 'agreed', 2: 'rejected', 3: 'ignored' } as const;

const isOn = (flag: string) => flag === '1';

function search(word: string) {
  const found = [...users().values()].find(({ id, phone }) => id === word || phone === word);
  if (!found) throw new Refusal('没有找到该用户', NOBODY);
  return found;
}

export const actions: Actions = {
  /** The app sends the human-verification check only for a search by a typed text. */
  user_seach(call): Sent<typeof foundUser> {
    const { user, field } = call;
    if (field('Token')) needsCheck(call);
    const other = search(field('obj_id'));
    const note = noteOf(user, other.id);
    return {
      user_id: other.id,
      nickname: other.nickname,
      user_headimg: other.avatar,
      signature: other.signature,
      sex: other.sex,
      is_friends: areFriends(user.id, other.id) ? 1 : 0,
      is_friends_black: hasBlocked(user.id, other.id) ? 1 : 0,
      tips: `我是${user.nickname}`,
      add_nickname: note.remark,
      add_tag: note.tag,
      add_phone: note.phone,
      add_is_only_chat: note.isOnlyChat ? 1 : 0,
      add_no_see_me: note.hidesPosts,
      no_see_you: note.skipsPosts,
      poArray: [
        {
          po_user_id: other.id,
          po_img_array: postsFor(user, { author: other.id }).flatMap(({ pictures }) => pictures),
        },
      ],
    };
  },

  /** Sends a friend request; with the type "2" it ends a friendship. */
  po_friends_im(call) {
    const { user, field } = call;
    needsCheck(call);
    const other = findUser(field('obj_id'));
    if (field('type') === '2') {
      if (!partFriends(user.id, other.id)) throw new Refusal('对方不是您的好友');
      return done('已删除');
    }
    askFriend(user, other.id, field('msg'));
    keepNote(user, other.id, {
      remark: field('remark') === other.nickname ? '' : field('remark'),
      isOnlyChat: isOn(field('is_only_chat')),
      hidesPosts: isOn(field('no_see_me')),
      skipsPosts: isOn(field('no_see_you')),
    });
    return done('好友申请已发送');
  },

  update_friends_infomation({ user, field }) {
    keepNote(user, findUser(field('you_id')).id, {
      remark: field('you_name'),
      tag: field('add_tag'),
      phone: field('add_phone'),
      isOnlyChat: isOn(field('is_only_chat')),
      hidesPosts: isOn(field('no_see_me')),
      skipsPosts: isOn(field('no_see_you')),
    });
  },

  po_friends_list_show(call): Sent<typeof friendPage> {
    const { user, field } = call;
    const friends = friendsOf(user);
    const found = friends.filter((friend) => isFound(user, friend, field('word')));
    return {
      friendsListArray: page(found, call).map((friend) => personRow(user, friend)),
      waitSum: waitingFor(user),
      friendsSum: friends.length,
    };
  },

  po_friends_list: (call): Sent<typeof requestPage> => ({
    friendsListArray: page(requestsTo(call.user), call).map(({ from, state, time }) => ({
      ...personRow(call.user, findUser(from), time),
      is_button: state === 'open' ? 1 : 0,
      is_ok_state: REQUEST_STATES[state],
    })),
  }),

  po_friends_are_you_ok({ user, field }) {
    const state = ANSWERS[Number(field('type')) as keyof typeof ANSWERS];
    if (!state) throw new Refusal('暂不支持该操作');
    if (state === 'agreed') agree(user, field('shop_id'));
    else answerRequest(user, field('shop_id'), state);
    return done(REQUEST_STATES[state]);
  },

  po_friends_black_list_po: (call): Sent<typeof blackPage> => ({
    friendsBlackListArray: page(blockedBy(call.user), call).map((other) =>
      personRow(call.user, other),
    ),
  }),

  po_friends_black_po({ user, field }) {
    const isBlocked = isOn(field('type'));
    block(user, findUser(field('shop_id')).id, isBlocked);
    return done(isBlocked ? '已加入黑名单' : '已从黑名单移除');
  },
};
