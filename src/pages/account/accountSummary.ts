// The account as the server sums it up. Every field may be missing; flags come as numbers or numeric texts.
import type { ServerFlag } from '@/app/records';
import { askServer } from '@/app/server/askServer';
import { asList } from '@/utils/list';
import { anyParams } from '@/utils/path';

export interface Headline {
  title?: string;
  /** Key of the news item. */
  number?: string;
}

export interface AccountSummary {
  account_cash?: string;
  account_money?: string;
  /** As it is shown: "3/10". */
  ai_ask_sum?: string;
  card_sum?: string;
  nickname?: string;
  user_headimg?: string;
  user_grade_name?: string;
  is_open?: string;
  is_super_manager?: ServerFlag;
  /** The user's invitation link. */
  link_url?: string;
  newsArray?: Headline[];
  /** 3: the face is verified. */
  face_state?: ServerFlag;
  face_state_tips?: string;
  face_title?: string;
  signature?: string;
  /** 1 man, 2 woman, 0 not told. */
  sex?: ServerFlag;
  mobile?: string;
  user_id?: string;
  my_parent?: string;
  /** 1 while no payment password is set. */
  is_first_set?: ServerFlag;
  real_is_ok?: ServerFlag;
  X_number?: string;
}

/** Null when there is nothing new; the user has been told why. */
export async function loadAccountSummary() {
  const answer = await askServer('@user_info_show');
  return answer && anyParams<AccountSummary>(answer, 'data.0', {});
}

export const headlinesOf = ({ newsArray }: AccountSummary) => asList(newsArray);

const VERIFIED = 3;

export const isFaceVerified = (state: ServerFlag | undefined) => Number(state) === VERIFIED;

/** Colour in which the state of the face verification is told. */
export function faceStateColor(state: ServerFlag | undefined) {
  const { red, green, yellow } = GOD.Theme;
  return { 1: red, 2: red, 3: green, 4: yellow }[Number(state)];
}
