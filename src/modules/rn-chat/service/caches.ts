// What the chat rooms of this login share. The state of red packets and transfers is also kept on the device.
import { HookMap } from '@/app/storage/HookMap';
import { ownedByUser } from '@/app/session/ownership';
import type { Told } from '@/utils/shape';

import { SendStatus, type Status } from '../constants';
import type { ChatMessageItem } from '../records';

export { RedPackMap } from '@/app/session/userStores';

/** How far each message of this run has got, by its id. */
export const MsgMap = ownedByUser(new HookMap<Status>());

/** Messages of the history are done; one that was made here waits until it is sent. */
export const statusOf = ({ msgId, loading }: Pick<ChatMessageItem, 'msgId' | 'loading'>): Status =>
  MsgMap.get(msgId) || (loading ? SendStatus.WAIT : SendStatus.SUCCESS);

export const roomUserInfo = { uid: '', ico: '', name: '' } as const;
export type RoomUserInfo = Told<typeof roomUserInfo>;

/** Names and pictures of all members whom an opened room has listed, by their id. */
export const UserInfoMap = ownedByUser(new HookMap<RoomUserInfo>());
