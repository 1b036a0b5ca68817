// The user's team as the server sums it up, and its members.
import type { Told } from '@/utils/shape';

export const teamSummary = {
  /** All that was earned, and what of it was withdrawn. */
  bouns: '0.00',
  output_money: '0.00',
  /** By those whom the user has invited: earnings, people, buyers. */
  friends_bouns: '0.00',
  friends_sum: '0',
  friends_buy_sum: '0',
  /** By all who came through them. */
  group_bouns: '0.00',
  group_sum: '0',
  group_buy_sum: '0',
  /** The user's invitation. */
  link_url: '',
} as const;

export type TeamSummary = Told<typeof teamSummary>;

export const teamMember = {
  user_id: '',
  name: '',
  head_img: '',
  /** Tags beside the name, each shown unless it is empty. */
  map: '',
  grade_name: '',
  color: '',
  is_boss: '',
  mobile: '',
  time: '',
} as const;

export type TeamMemberRecord = Told<typeof teamMember>;

export const teamPage = { friendsResultData: [teamMember] } as const;
