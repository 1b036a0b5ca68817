// The campaign that rewards inviting friends: the invited friends, the prizes and the ranking.
import type { redList } from '../../src/pages/member/redpack/redList';
import type { Actions, Sent } from '../server/protocol';
import { worldPart } from '../server/world';
import { daysFrom } from '../world/clock';
import { givePrize } from '../world/exchanges';
import { invitationOf, teamOf } from '../world/invitations';
import { NEIGHBOURS } from '../world/neighbours';
import { picture } from '../world/pictures';
import { type User, users } from '../world/users';

const REWARD = 8.8;
/** Invitations of the last 36 days count. */
const DAYS = 36;
const RANKED = 10;

const invitesOf = (user: User) =>
  teamOf(user).direct.filter((friend) => invitationOf(friend)!.time > daysFrom(new Date(), -DAYS));

/** Neighbours get some more invitations, so that the ranking has different amounts. */
const earnedBy = (user: User) => {
  const place = NEIGHBOURS.findIndex(({ id }) => id === user.id);
  const elsewhere = place < 0 ? 0 : (place * 17) % 41;
  return (invitesOf(user).length + elsewhere) * REWARD;
};

const face = ({ avatar, nickname }: User) => ({ face_url: avatar, nickname });

/** Ids of the users who have received their prize. */
const winners = worldPart(() => new Set<string>());

/** Returns whether the user receives the prize now. */
function givePrizeOnce(user: User) {
  if (!user.isVerified || winners().has(user.id)) return false;
  winners().add(user.id);
  givePrize(user);
  return true;
}

export const actions: Actions = {
  red_list_new({ user, origin }): Sent<typeof redList> {
    const everybody = [...users().values()];
    const ranking = everybody
      .map((each) => ({ ...face(each), earned: earnedBy(each) }))
      .sort((one, other) => other.earned - one.earned);
    const invited = invitesOf(user);
    return {
      adArray: everybody.slice(-16).map(face),
      redArray: invited.map((friend) => ({ ...face(friend), about_user_id: friend.id })),
      memberArray: ranking
        .slice(0, RANKED)
        .map(({ earned, ...person }) => ({ ...person, money: `¥${earned.toFixed(2)}` })),
      have_money: earnedBy(user).toFixed(2),
      have_person: teamOf(user).direct.length,
      is_view_face: user.isVerified ? 0 : 1,
      red_url: `${picture('poster', 'invitation')}&w=918&h=1344&b=480`,
      link_url: `${origin}/invite?ID=${user.id}`,
      red_tips: '扫码加入我们\n领新人大礼包',
      is_open_red: givePrizeOnce(user) ? 1 : 0,
    };
  },
};
