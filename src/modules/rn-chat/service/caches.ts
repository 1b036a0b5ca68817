// Data that all chat rooms of this login share. The state of red packets and transfers is also stored on the device.
import { HookMap } from '@/app/storage/HookMap';
import { ownedByUser } from '@/app/session/ownership';
import type { Told } from '@/utils/shape';

import type { Status } from '../constants';
import { outbox } from './outbox';

export { RedPackMap } from '@/app/session/userStores';

/** Sending state of each own message, by message id. Read-only: the outbox changes it. */
export const MsgMap: Readonly<Pick<HookMap<Status>, 'get' | 'map'>> = {
  get: (msgId) => outbox.get(msgId)?.status,
  get map() {
    return outbox.statuses();
  },
};

export const roomUserInfo = { uid: '', ico: '', name: '' } as const;
export type RoomUserInfo = Told<typeof roomUserInfo>;

/** Names and pictures of the members of all rooms opened so far, by user id. */
export const UserInfoMap = ownedByUser(new HookMap<RoomUserInfo>());
