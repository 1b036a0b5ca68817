// What the server tells of groups.
import { read, type Told } from '@/utils/shape';

import { friend } from '../people/friend';

/** The group that a screen was opened for. */
export const groupNumberOf = ({ params }: { params?: unknown }) =>
  read(params, { group_number: '' }).group_number;

/** A group as its settings show it. */
export const group = {
  group_name: '',
  /** The notice that holds. */
  group_bbs: '',
  /** 1: the signed-in user is the owner. */
  is_manager: 0,
  /** 1: members may bring friends along. */
  group_add_user: 0,
  /** 2: only the owner may write. */
  group_state: 0,
  /** 1: the signed-in user is not told of new messages; has put the group on top. */
  is_notips: 0,
  is_top: 0,
  /** What the signed-in user is called here. */
  group_my_name: '',
  persion_array: [{ s_uid: '', s_face: '', s_name: '' }],
} as const;

export type GroupRecord = Told<typeof group>;

export const groupAnswer = { groupShowArray: [group] } as const;

/** A group as those see it who have its code. */
const groupCard = {
  group_name: '',
  group_img: '',
  group_person: 0,
  /** 0: the signed-in user is a member. */
  is_jolin: 0,
} as const;

export type GroupCardRecord = Told<typeof groupCard>;

/** The link is what the code holds. */
export const groupCardAnswer = { groupInfomationShowArray: [groupCard], linkUrl: '' } as const;

export const notice = { number: '', content: '', time: '', is_manager: 0 } as const;

export type GroupNoticeRow = Told<typeof notice>;

export const noticePage = { bbsListArray: [notice], is_manager: 0 } as const;

/** A row of the user's own groups. */
const listedGroup = {
  group_number_im: '',
  group_name: '',
  group_img: '',
  group_person: 0,
  group_bbs: '',
} as const;

export type GroupListRecord = Told<typeof listedGroup>;

export const groupPage = { groupListArray: [listedGroup] } as const;

/** The room of a group that has just been made. */
export const madeGroup = { group_number_im: '', room_name: '' } as const;

/** Somebody who may be added to a group, or removed. */
export const candidate = {
  ...friend,
  /** 1: a member already. */
  po_is_have: 0,
} as const;

export type CandidateRecord = Told<typeof candidate>;

export const candidatePage = { friendsListArray: [candidate], group_person: 0 } as const;

export const memberPage = { friendsListArray: [friend], group_person: 0, is_manager: 0 } as const;

/** Their number stands behind the words once it is known. */
export const titleOfMembers = (count: number) => `聊天成员${count > 0 ? `(${count})` : ''}`;
