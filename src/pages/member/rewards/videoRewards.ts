// Rewards of watched videos: the server's records, and claims that it has not answered yet.
import { ask, type AskOptions } from '@/app/server/ask';
import { oneAtATime } from '@/app/session/oneAtATime';
import { withinLogin } from '@/app/session/ownership';
import { Db } from '@/app/storage/Db';
import { readUnfinished, REWARD_KEY } from '@/app/storage/unfinished';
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

interface Claim {
  /** Number of the reward. The server's record of the reward has a different number. */
  number: string;
  /** Id of the user who has earned the reward. */
  user: string;
}

function close(number: string) {
  Db.rm(REWARD_KEY + number).catch(forgive(REWARD_KEY));
}

/** Returns the number of a claim without an answer, also from before a restart or the end of the login. */
export async function openClaim() {
  const kept = await withinLogin(readUnfinished<Claim>(REWARD_KEY).catch(() => []));
  return kept[0]?.number;
}

/** No message if there is no answer, since the repetition follows at once. */
const FIRST: AskOptions = { failure: null };
/** The refusal of a repetition is no error: in most cases the server has already recorded the reward. */
const REPETITION: AskOptions = { refusal: 'info', failure: 'lang.system.netinfo_error' };

/**
 * Returns whether the server has answered. Until then the claim stays open, and can be repeated without harm: the server
 * refuses a number that it has recorded.
 */
export const claimReward = oneAtATime(
  async (number: string, { loading, isRepeated }: { loading: boolean; isRepeated: boolean }) => {
    // The device stores the claim, because the app may be closed before it arrives.
    const claim: Claim = { number, user: GOD.userinfo.username };
    Db.set(REWARD_KEY + number, claim).catch(forgive(REWARD_KEY));
    for (const options of isRepeated ? [REPETITION] : [FIRST, REPETITION]) {
      const answer = await ask('ad_create', { number, bouns: '' }, {}, { ...options, loading });
      if (answer === undefined) continue;
      close(number);
      return true;
    }
    return false;
  },
);
