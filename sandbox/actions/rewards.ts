// The morning check-in, the rewarded videos, and the records of all rewards.
import type { checkInPage } from '../../src/pages/member/CheckInRecord';
import type { videoOffer } from '../../src/pages/member/FnAd';
import type { checkInState } from '../../src/pages/member/rewards/checkInDays';
import type { videoRewardPage } from '../../src/pages/member/rewards/videoRewards';
import type { rewardPage, rewardRecord, rewardSums } from '../../src/pages/member/RewardsRecord';
import type { videoShape } from '../../src/platform/video/rewardedVideo';
import { type Actions, done, page, type Pages, Reply, type Sent } from '../server/protocol';
import { needsCheck } from '../world/checks';
import { dayText, timeText } from '../world/clock';
import type { Entry } from '../world/ledger';
import { picture } from '../world/pictures';
import {
  checkIn,
  hasCheckedIn,
  isWeek,
  nextMorning,
  promiseReward,
  recordVideo,
  type RewardKind,
  rewardsOf,
  streakOf,
  sumOf,
  videosLeft,
} from '../world/rewards';

/** In the order of the numbers that the app sends. */
const KINDS: RewardKind[] = ['purchase', 'video', 'invitation', 'checkIn'];

/**
 * The keys are titles of ledger entries and must match them exactly. Any other title gets the
 * general note in recordOf.
 */
const NOTES: Record<string, string> = {
  消费返利: '商城订单返利',
  邀请奖励: '好友订阅会员',
};

/**
 * Expects an amount without a sign, since the plus is put in front of whatever comes.
 */
const yuan = (amount: string) => `+${amount} 元`;

const banner = (motif: string, text: string) => ({
  banner_img: picture('banner', motif, { text }),
});

export const actions: Actions = {
  // The two flags answer different questions: is_signature is 1 while today's check-in is still
  // open and 0 after it, and is_signature_new tells whether there is any check-in record at all.
  // With a streak of 3 and today still open, the tip names the 3 days and then the coming reward;
  // with a streak of 0 it names the reward alone.
  signature_new_init({ user }): Sent<typeof checkInState> {
    const days = streakOf(user);
    const isDone = hasCheckedIn(user);
    const records = rewardsOf(user, 'checkIn');
    return {
      is_signature: isDone ? 0 : 1,
      is_signature_new: records.length ? 1 : -1,
      tips2: isDone
        ? `已连续打卡 ${days} 天，明早见`
        : `${days ? `已连续打卡 ${days} 天，` : ''}今天打卡得 ${nextMorning(user)} 元`,
      rule: [
        '1. 每天可以打卡一次，奖励 0.50 元，直接存入余额。',
        '2. 连续打卡每满 7 天，当天奖励 2.00 元。',
        '3. 漏掉一天，连续天数从头算起；已经得到的奖励不受影响。',
        '4. 每天的日期以北京时间为准。',
      ].join('\n'),
      monkeyArray: records.map(({ time, amount }) => ({
        date2: dayText(time),
        is_hi: isWeek(amount) ? 1 : 2,
        is_get_money: `${timeText(time).slice(11, 16)} 打卡，得 ${amount} 元`,
      })),
    };
  },

  signature_new_check(call) {
    // Comes before the check-in because its result is not used: it can stop the call only by
    // throwing, and after checkIn that would be too late.
    needsCheck(call);
    // The check-in itself happens while this text is built, and checkIn returns the amount to
    // show.
    return done(`早安！打卡成功，得 ${checkIn(call.user)} 元`);
  },

  view_moring_list: (call): Sent<typeof checkInPage> => ({
    moringListArray: page(rewardsOf(call.user, 'checkIn'), call).map(({ amount, time }) => ({
      money: yuan(amount),
      date: timeText(time).slice(0, 16),
    })),
  }),

  // The number of videos left decides both the flag and its text, so the two cannot disagree. The
  // list below them holds the video rewards received, one page at a time.
  ad_my_list(call): Sent<typeof videoOffer & typeof videoRewardPage> {
    const left = videosLeft(call.user);
    return {
      is_view_video: left > 0 ? 1 : 0,
      is_view_video_txt: left > 0 ? '看视频得 1.00 元' : '今天看完了，明天再来',
      tips: '1. 每天可以看 3 个视频，每个奖励 1.00 元。\n2. 看完视频后奖励直接存入余额。\n3. 提前关闭的视频没有奖励。',
      bannerArray: [banner('cup', '看视频 攒早餐'), banner('lamp', '每天三次 每次一元')],
      adListArray: page(rewardsOf(call.user, 'video'), call).map(({ order, amount, time }) => ({
        number: order,
        money: yuan(amount),
        time: timeText(time),
        run_state: 2,
        run_state_show: '已到账',
      })),
    };
  },

  ad_create({ user, field }) {
    // The success message follows without a condition, so recordVideo has to throw if it does not
    // accept the number.
    recordVideo(user, field('number'));
    return done('奖励已到账');
  },

  bouns_list_all(call): Sent<typeof rewardSums & typeof rewardPage> {
    const { user, field } = call;
    // The type is an index into KINDS: "1" lists the videos, and an empty field becomes 0, the
    // purchases. The sums below do not depend on it, so they stay the same while the user changes
    // the list.
    const rewards = rewardsOf(user, KINDS[Number(field('type'))]);
    return {
      bouns_all: sumOf(user),
      bouns_buy: sumOf(user, 'purchase'),
      bouns_video: sumOf(user, 'video'),
      bouns_friends: sumOf(user, 'invitation'),
      bouns_other: sumOf(user, 'checkIn'),
      bounsListArray: page(rewards, call).map(recordOf),
    };
  },
};

/**
 * Defined after the actions that use it, which works because they read it when a call arrives,
 * after the module has loaded.
 */
const recordOf = ({ order, title, amount, time }: Entry): Sent<typeof rewardRecord> => ({
  number: order,
  name: title,
  money: yuan(amount),
  time: timeText(time),
  run_state_show: '已到账',
  color: '#07a955',
  tips: NOTES[title] ?? '已存入余额',
});

export const pages: Pages = {
  '/ad/next': ({ origin }) => {
    const offer: Sent<typeof videoShape> = {
      video: `${origin}/video/intro.mp4`,
      seconds: 2,
      reward: promiseReward(),
    };
    // Sent as a finished Reply with its own content type, so the offer is turned into JSON text
    // here.
    return new Reply(JSON.stringify(offer), 'application/json');
  },
};
