// The server's summary of the user's account.
import { loadFor } from '@/app/server/ask';
import { read, type Told } from '@/utils/shape';

const headline = {
  title: '',
  /** Key of the news item. */
  number: '',
} as const;

/** The user's profile, and the fields that are shown with it. */
export const profile = {
  user_id: '',
  user_headimg: '',
  nickname: '',
  mobile: '',
  signature: '',
  /** 1: man; 2: woman; 0: not stated. */
  sex: 0,
  /** 1 and 2: not verified; 3: verified; 4: in progress. */
  face_state: 0,
  face_title: '',
  /** The user who has invited the signed-in user. */
  my_parent: '',
} as const;

export const accountSummary = {
  ...profile,
  account_cash: '--',
  account_money: '--',
  /** A text such as "3/10". */
  ai_ask_sum: '--',
  card_sum: '--',
  user_grade_name: '',
  is_open: '',
  /** 1: may upgrade accounts and collect payments. */
  is_super_manager: 0,
  /** The user's invitation link. */
  link_url: '',
  newsArray: [headline],
  face_state_tips: '',
  /** No payment password is set yet. */
  is_first_set: true,
  real_is_ok: 0,
  X_number: '',
} as const;

export type Profile = Told<typeof profile>;
export type Headline = Told<typeof headline>;
export type AccountSummary = Told<typeof accountSummary>;

/** Shown until the answer arrives. */
export const unknownSummary = (): AccountSummary => ({
  ...read({}, accountSummary),
  nickname: GOD.userinfo.username,
});

export async function loadAccountSummary(owner: object) {
  const summary = await loadFor(owner, 'user_info_show', {}, accountSummary);
  if (summary) GOD.userinfo.real_is_ok = summary.real_is_ok;
  return summary;
}

const VERIFIED = 3;

export const isFaceVerified = (state: number) => state === VERIFIED;

/** Text colour for the state of the face verification. */
export function faceStateColor(state: number) {
  const { red, green, yellow } = GOD.Theme;
  return { 1: red, 2: red, 3: green, 4: yellow }[state];
}
