// The user's team: the people whom the user has invited, and the rewards for them.
import type { teamMember, teamPage, teamSummary } from '../../src/pages/member/invite/team';
import { type Actions, page, type Sent, type UserCall } from '../server/protocol';
import { dayText } from '../world/clock';
import { earningsOf, invitationOf, spendingOf, teamOf } from '../world/invitations';
import { gradeOf, isMember } from '../world/membership';
import { fromCents } from '../world/money';
import type { User } from '../world/users';

/**
 * Counts people, not purchases: someone who has spent anything counts once.
 */
const buyers = (people: readonly User[]) =>
  people.filter((person) => spendingOf(person) > 0).length;

/**
 * Rewards are subtracted as cents and become text at the end, so no rounding creeps in: 1200 in
 * all with 500 from direct friends leaves 700 for the group.
 */
function summaryOf({ user, origin }: UserCall): Sent<typeof teamSummary> {
  const { direct, all } = teamOf(user);
  const earned = earningsOf(user);
  return {
    bouns: fromCents(earned.all),
    output_money: '0.00',
    friends_bouns: fromCents(earned.fromDirect),
    friends_sum: direct.length,
    friends_buy_sum: buyers(direct),
    group_bouns: fromCents(earned.all - earned.fromDirect),
    group_sum: all.length,
    group_buy_sum: buyers(all),
    link_url: `${origin}/invite?ID=${user.id}`,
  };
}

/**
 * The phone number keeps its first three digits and its last ones, with the four between them
 * starred out. The title 团队长 needs spending above 500; exactly 500 is not enough.
 */
const memberRow = (member: User): Sent<typeof teamMember> => ({
  user_id: member.id,
  name: member.nickname,
  head_img: member.avatar,
  map: member.isVerified ? '已实名' : '',
  grade_name: isMember(member) ? gradeOf(member).name : '',
  color: '',
  is_boss: spendingOf(member) > 500 ? '团队长' : '',
  mobile: member.phone.replace(/^(\d{3})\d{4}/, '$1****'),
  time: dayText(invitationOf(member)?.time),
});

export const actions: Actions = {
  view_friends_list: (call): Sent<typeof teamSummary & typeof teamPage> => ({
    ...summaryOf(call),
    friendsResultData: page(teamOf(call.user).direct, call).map(memberRow),
  }),

  view_friends_list_all(call): Sent<typeof teamSummary & typeof teamPage> {
    const word = call.field('word');
    // Empty text is part of every id, so without a word the whole team is listed. The summary
    // still covers the whole team when a word narrows the list.
    const found = teamOf(call.user).all.filter(
      ({ id, phone }) => id.includes(word) || phone.includes(word),
    );
    return { ...summaryOf(call), friendsResultData: page(found, call).map(memberRow) };
  },
};
