// Rewards of watched videos: the server's records, and claims that it has not answered yet.
import { recordShows } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { oneAtATime } from '@/app/session/oneAtATime';
import { ownedByUser, withinLogin } from '@/app/session/ownership';
import { HookStore } from '@/app/storage/HookStore';
import { forgive } from '@/platform/system/faults';
import type { Told } from '@/utils/shape';

const videoReward = {
  number: '',
  money: '',
  time: '',
  run_state: 0,
  run_state_show: '',
} as const;

export const videoRewardPage = { adListArray: [videoReward] } as const;

export type VideoReward = Told<typeof videoReward>;

export const REWARD_LIST = 'ad_my_list';

interface Claim {
  /** Number of the reward. The server's record of the reward has a different number. */
  number: string;
  /** Numbers of the records that existed before the claim. */
  known: readonly string[];
}

/** By number. The device stores them, because the app may be closed before a claim arrives. */
const claims = ownedByUser(new HookStore<Claim>());
claims.cacheKey = 'video_rewards';

/** Reads the claims from before a restart. */
export const loadClaims = () => withinLogin(claims.getCache().catch(forgive(claims.cacheKey)));

export const openClaim = (): Claim | undefined => claims.getList()[0];

/** Returns whether the server has recorded the reward. */
export const claimReward = oneAtATime(
  async (claim: Claim, options: { loading: boolean; isRepeated?: boolean }) => {
    const { number, known } = claim;
    claims.setItem(number, claim);
    const settle = () => {
      claims.remove(number);
      claims.setCache().catch(forgive(claims.cacheKey));
    };
    // Checks only as many records as the page has shown: it never showed the older ones, so they would look new.
    const newest = { nowpage: 1, pagesize: known.length || 1 };
    const hasArrived = () =>
      recordShows(REWARD_LIST, newest, videoRewardPage, ({ adListArray }) =>
        adListArray.some((row) => !known.includes(row.number)),
      );
    const sending = { ...options, showsSuccess: false, refused: settle };
    if (!(await sendOnce('ad_create', { number, bouns: '' }, hasArrived, sending))) return false;
    settle();
    return true;
  },
);
