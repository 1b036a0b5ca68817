// What the server tells of the invite activity.
import type { Told } from '@/utils/shape';

const person = { face_url: '', nickname: '' } as const;

export const redList = {
  /** Who has won of late. */
  adArray: [person],
  /** Whom the user has invited. */
  redArray: [{ ...person, about_user_id: '' }],
  /** Who has earned most, in order. */
  memberArray: [{ ...person, money: '' }],
  have_money: '0',
  have_person: '0',
  /** 1: the user's face must be verified before anybody can be invited. */
  is_view_face: 1,
  /** The poster: "w", "h" and "b" of its query are its size and the height of its bottom band. */
  red_url: '',
  link_url: '',
  red_tips: '',
  /** 1: there is a prize to tell of. */
  is_open_red: 0,
} as const;

export type RedList = Told<typeof redList>;
