// What the chat rooms of this login share. The state of red packets and transfers is also kept on the device.
import { HookMap } from '@/app/storage/HookMap';
import { ownedByUser } from '@/app/session/ownership';
import type { Told } from '@/utils/shape';

export { RedPackMap } from '@/app/session/userStores';

export const roomUserInfo = { uid: '', ico: '', name: '' } as const;
export type RoomUserInfo = Told<typeof roomUserInfo>;

/** Names and pictures of all members whom an opened room has listed, by their id. */
export const UserInfoMap = ownedByUser(new HookMap<RoomUserInfo>());
