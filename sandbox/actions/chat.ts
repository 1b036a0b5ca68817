// Messages, calls, red packets and transfers.
import type { channel, registration } from '../../src/app/server/credentials';
import type { memberPage } from '../../src/modules/rn-chat/pickers/PopSearch';
import type { sessionPage } from '../../src/modules/rn-chat/pickers/PopSessionSearch';
import type { faces } from '../../src/modules/rn-chat/composer/RNEmoji';
import type { purse } from '../../src/modules/rn-chat/money/sendMoney';
import type { redPackRecord } from '../../src/modules/rn-chat/money/redPackRecord';
import type { roomRecord } from '../../src/modules/rn-chat/room/RNChatList';
import type { OutgoingMessage } from '../../src/platform/chat/chatTypes';

import {
  type Actions,
  asData,
  done,
  type Events,
  type GuestActions,
  page,
  Refusal,
  type Sent,
  type Sockets,
} from '../server/protocol';
import { worldPart } from '../server/world';
import { createCallSignals } from '../world/chat/callSignals';
import { personRow } from '../world/chat/people';
import {
  packetRecord,
  purseOf,
  returnPacket,
  sendPacket,
  takeShare,
} from '../world/chat/redPackets';
import {
  chatToken,
  groups,
  memberOf,
  noteWords,
  relay,
  roomsNews,
  sessionsOf,
} from '../world/chat/rooms';
import { picture } from '../world/pictures';
import { users } from '../world/users';

const RECALL_WINDOW = 60_000;

const callSignals = worldPart(createCallSignals);

const addressOf = (origin: string, path: string) => origin.replace('http', 'ws') + path;

export const guestActions: GuestActions = {
  register_im: ({ user, origin }): Sent<typeof registration> => ({
    appkey: user ? addressOf(origin, '/chat') : '',
    userid: user?.id ?? '',
    token: user ? chatToken(user.id) : '',
    agora_id: user ? addressOf(origin, '/calls') : '',
    im_user: user?.nickname ?? '',
    push: null,
    time: '',
  }),
};

export const actions: Actions = {
  /** The caller names the other's id, who answers then names the channel. Both get the same one. */
  register_agora({ user, field }): Sent<typeof channel> {
    const ids = field('room_id').split('-');
    const partner = ids.map((id) => users().get(id)).find((one) => one && one !== user);
    const room = partner ? [user.id, partner.id].sort().join('-') : field('room_id');
    return {
      agora_token: `call-${room}`,
      token_room_id: room,
      you_id: partner?.id ?? '',
      you_name: partner?.nickname ?? '',
      you_face: partner?.avatar ?? '',
      my_id: user.id,
      my_name: user.nickname,
      my_face: user.avatar,
    };
  },

  im_send({ user, field }) {
    noteWords(user, field('you_id'), field('message'));
  },

  im_message({ user, field }): Sent<typeof roomRecord> {
    const group = groups().get(field('you_id'));
    const partner = users().get(field('you_id'));
    const members = group ? group.members.map((id) => users().get(id)!) : [user, partner];
    const hasNotice = group?.notice.content && !group.informed.has(user.id);
    return {
      userListArray: members.filter((member) => member !== undefined).map(memberOf),
      message_name: group?.name ?? partner?.nickname ?? '',
      group_bbs: hasNotice ? group.notice.content : '',
      group_bbs_number: hasNotice ? group.notice.number : '',
    };
  },

  group_bbs_read({ user, field }) {
    groups().get(field('group_number'))?.informed.add(user.id);
  },

  user_back_msg({ user, field }) {
    const message = relay().find(field('message_id'));
    const isFresh = message && Date.now() - message.serverTime < RECALL_WINDOW;
    if (!isFresh || message.from !== user.id) throw new Refusal('撤回失败');
    relay().recall(user.id, [message.msgId]);
    return done('撤回成功');
  },

  im_list: (call): Sent<typeof sessionPage> => ({
    imListArray: page(
      sessionsOf(call.user).filter(({ s_nickname }) => s_nickname.includes(call.field('word'))),
      call,
    ),
  }),

  po_friends_list_group_seach(call): Sent<typeof memberPage> {
    const { user, field } = call;
    const group = groups().get(field('group_id'));
    if (!group?.members.includes(user.id)) throw new Refusal('群聊不存在');
    const members = group.members
      .map((id) => users().get(id)!)
      .filter(({ nickname }) => nickname.includes(field('word')))
      .map(personRow);
    return {
      friendsListArray: page(members, call),
      group_person: group.members.length,
      is_manager: group.owner === user.id ? 1 : 0,
    };
  },

  face_list: (): Sent<typeof faces> => ({
    faceArray: ['cat', 'bear'].map((animal) => {
      const sticker = (place: number) => ({
        uri: picture('sticker', `${animal}-${place}`),
        unicode: '',
        file: '',
      });
      const list = Array.from({ length: 10 }, (_, index) => ({
        ...sticker(index + 1),
        name: `${animal}-${index + 1}`,
        width: 200,
        height: 200,
      }));
      return { ...sticker(1), list };
    }),
  }),

  red_send_init: ({ user, field }): Sent<typeof purse> => purseOf(user, field('obj_id')),
  red_send: (call) => done('发送成功', sendPacket(call.user, call)),
  red_get({ user, field }) {
    takeShare(user, field('transfer_id'));
  },
  send_redluck_view: ({ user, field }): Sent<typeof redPackRecord> =>
    packetRecord(user, field('transfer_id')),

  chat_bind_user_client({ user, field }) {
    roomsNews().bind(field('client_id'), user.id);
  },
  chat_get_session_list: () => asData({ list: roomsNews().sessions }),
  chat_send_room_message({ field }) {
    roomsNews().say(field('room'), field('content'));
  },
};

export const sockets: Sockets = {
  '/chat': (socket) => relay().connect(socket),
  '/calls': (socket) => callSignals().connect(socket),
  '/push': (socket) => roomsNews().connect(socket),
};

interface Written extends Omit<OutgoingMessage, 'localId'> {
  from: string;
}

export const events: Events = {
  /** Somebody writes who has no phone here. Several messages come as one batch. */
  chat_write({ messages }: { messages: Written[] }) {
    const outgoing = messages.map((message) => ({ ...message, localId: '' }));
    return relay()
      .post(messages[0]!.from, outgoing)
      .map(({ msgId }) => msgId);
  },
  /** A user's line breaks: now, or when the next message has arrived and before its sender hears so. */
  chat_cut({ user, when }: { user: string; when?: 'now' | 'before the answer' }) {
    relay().cut(user, when);
  },
  /** A day has passed. */
  red_back({ transfer_id }: { transfer_id: string }) {
    returnPacket(transfer_id);
  },
  room_say: ({ room, content }: { room: string; content: string }) =>
    roomsNews().say(room, content),
  /** The lines of the room chat break. */
  room_cut: () => roomsNews().cut(),
};
