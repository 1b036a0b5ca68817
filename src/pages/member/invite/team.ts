// The sums of the user's team, and its members.
import type { Told } from '@/utils/shape';

export const teamSummary = {
  /** All earnings, and the part that was withdrawn. */
  bouns: '0.00',
  output_money: '0.00',
  /** Of the people whom the user has invited: earnings, people, buyers. */
  friends_bouns: '0.00',
  friends_sum: '0',
  friends_buy_sum: '0',
  /** The same for the whole team. */
  group_bouns: '0.00',
  group_sum: '0',
  group_buy_sum: '0',
  /** Address of the user's invitation. */
  link_url: '',
} as const;

export type TeamSummary = Told<typeof teamSummary>;

export const teamMember = {
  user_id: '',
  name: '',
  head_img: '',
  /** Tags beside the name. Empty ones are not shown. */
  map: '',
  grade_name: '',
  color: '',
  is_boss: '',
  mobile: '',
  time: '',
} as const;

export type TeamMemberRecord = Told<typeof teamMember>;

export const teamPage = { friendsResultData: [teamMember] } as const;
