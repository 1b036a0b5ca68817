// What the chat rooms of this login share. The state of red packets and transfers is also kept on the device.
import { HookMap } from '@/app/storage/HookMap';
import { ownedByUser } from '@/app/session/ownership';
import type { Told } from '@/utils/shape';

import type { Status } from '../constants';
import { outbox } from './outbox';

export { RedPackMap } from '@/app/session/userStores';

/** How far each own message has got, by its id. Only the outbox changes that. */
export const MsgMap: Readonly<Pick<HookMap<Status>, 'get' | 'map'>> = {
  get: (msgId) => outbox.get(msgId)?.status,
  get map() {
    return outbox.statuses();
  },
};

export const roomUserInfo = { uid: '', ico: '', name: '' } as const;
export type RoomUserInfo = Told<typeof roomUserInfo>;

/** Names and pictures of all members whom an opened room has listed, by their id. */
export const UserInfoMap = ownedByUser(new HookMap<RoomUserInfo>());
