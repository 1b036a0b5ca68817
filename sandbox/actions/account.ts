// Login by SMS, profile, passwords, news, text pages, customer service and the Discover tab.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { accountSummary } from '../../src/pages/account/accountSummary';
import type { discoverPage } from '../../src/pages/account/Applications';
import type { faceState } from '../../src/pages/account/DigitalIdentity';
import type { loginAnswer } from '../../src/pages/account/login/loginAnswer';
import type { newsPage } from '../../src/pages/account/News';
import type { news as newsEntry } from '../../src/pages/account/NewsDetail';
import type { conversationPage } from '../../src/pages/account/service/Message';
import { settings } from '../../src/platform/settings';
import { needsCheck } from '../world/checks';
import { askStaff, conversationOf } from '../world/customerService';
import { discoverGroups } from '../world/discover';
import {
  type Actions,
  done,
  type GuestActions,
  page,
  type Pages,
  Refusal,
  Reply,
  type Sent,
} from '../server/protocol';
import { banners } from '../world/feed';
import { acceptInvitation, FIRST_INVITER, invitationOf } from '../world/invitations';
import { balanceOf } from '../world/ledger';
import { gradeOf, isMember, questionsOf } from '../world/membership';
import { news } from '../world/news';
import { SMS_CODE } from '../world/payments';
import { codesOf } from '../world/redeemCodes';
import { pathOf } from '../server/request';
import { objectAddress } from '../server/store';
import { worldPart } from '../server/world';
import { textPage, textPages } from '../world/texts';
import {
  addUser,
  loginRecord,
  startSession,
  type User,
  userByPhone,
  userOf,
  users,
} from '../world/users';

function needsSmsCode(code: string) {
  if (code !== SMS_CODE) throw new Refusal('验证码错误');
}

/** New users who have requested an SMS code but have not signed in yet. */
const newcomers = worldPart(() => new Set<User>());

export const guestActions: GuestActions = {
  /** An unknown phone number gets a new account. */
  login(call) {
    needsCheck(call);
    const phone = call.field('phone');
    if (!/^\d{5,15}$/.test(phone)) throw new Refusal('手机号格式不正确');
    const known = userByPhone(phone);
    const user = known ?? addUser(phone);
    if (!known) newcomers().add(user);
    const isNew = newcomers().has(user);
    return done('验证码已发送', {
      ...loginRecord(user, startSession(user)),
      is_set_trade_password: isNew ? 1 : 0,
      friends_user: isNew ? FIRST_INVITER : '',
      friends_tips: isNew ? '没有邀请码可保留默认邀请人' : '',
    } satisfies Sent<typeof loginAnswer>);
  },

  login_check({ field }) {
    needsSmsCode(field('phone_code'));
    const user = userOf(field('session_id'));
    if (!user) throw new Refusal('请重新获取验证码');
    if (newcomers().has(user)) acceptInvitation(user, field('friend'));
    newcomers().delete(user);
    return done('登录成功');
  },

  view_page: ({ origin, field }) => ({ content_url: `${origin}/page/${field('page') || 'rule'}` }),

  view_infomation_list: (call): Sent<typeof newsPage> => ({
    infomationResultData: page(news, call).map(({ paragraphs, ...row }) => ({
      ...row,
      describe: paragraphs[0]!,
    })),
  }),

  view_infomation_info({ origin, field }): Sent<typeof newsEntry> {
    const entry = news.find(({ number }) => number === field('number'));
    if (!entry) throw new Refusal('新闻不存在');
    const { number, title, date } = entry;
    const content_url = `${origin}/page/news-${number}`;
    return { title, date, content_url };
  },
};

const faceOf = ({ isVerified }: User): Sent<typeof faceState> =>
  isVerified ? { face_state: 3, face_title: '已认证' } : { face_state: 1, face_title: '未认证' };

export const actions: Actions = {
  user_info_show({ user, origin }): Sent<typeof accountSummary> {
    const { left, total } = questionsOf(user);
    return {
      account_cash: balanceOf(user),
      account_money: balanceOf(user),
      ai_ask_sum: isMember(user) ? '不限' : `${left}/${total}`,
      card_sum: codesOf(user).length,
      nickname: user.nickname,
      user_headimg: user.avatar,
      user_grade_name: gradeOf(user).name,
      is_open: isMember(user) ? `有效期至 ${user.memberUntil}` : '',
      is_super_manager: user.isManager ? 1 : 0,
      link_url: `${origin}/invite?ID=${user.id}`,
      newsArray: news.slice(0, 4).map(({ title, number }) => ({ title, number })),
      ...faceOf(user),
      face_state_tips: '您还没有完成人脸识别认证，现在去认证？',
      signature: user.signature,
      sex: user.sex,
      mobile: user.phone,
      user_id: user.id,
      my_parent: users().get(invitationOf(user)?.inviter ?? '')?.nickname ?? 'Orbelle 官方',
      is_first_set: user.tradePassword ? 0 : 1,
      real_is_ok: user.isVerified ? 3 : 0,
      X_number: `X${user.id}`,
    };
  },

  update_user_info({ user, field }) {
    const value = field('word1');
    if (field('type') === 'nickname') user.nickname = value;
    else if (field('type') === 'signature') user.signature = value;
    else if (field('type') === 'banner') banners().set(user.id, objectAddress(value));
    else user.sex = Number(value) as User['sex'];
    return done('修改成功');
  },

  update_ico({ user, field }) {
    user.avatar = objectAddress(field('headimg'));
    return done('头像已更新');
  },

  update_trade_password(call) {
    needsCheck(call);
    const { user, field } = call;
    const isFirst = user.tradePassword === '';
    if (field('old_pwd') !== (isFirst ? settings.firstTradePassword : user.tradePassword))
      throw new Refusal('原密码错误');
    if (!/^\d{6}$/.test(field('new_pwd1'))) throw new Refusal('请输入6位数字密码');
    user.tradePassword = field('new_pwd1');
    return done(isFirst ? '支付密码已设置' : '支付密码已更新');
  },

  result_find_init(call) {
    needsCheck(call);
    return done('验证码已发送', { process_number: `R${call.user.id}` });
  },

  result_trade_password(call) {
    needsCheck(call);
    const { user, field } = call;
    needsSmsCode(field('rand_code'));
    if (!/^\d{6}$/.test(field('new_pwd1'))) throw new Refusal('请输入6位数字密码');
    user.tradePassword = field('new_pwd1');
    return done('支付密码已重置');
  },

  face_init: ({ user }) => faceOf(user),
  application_list: (call): Sent<typeof discoverPage> => ({ mainArray: discoverGroups(call) }),
  get_web_url: ({ origin, field }) => ({
    web_url: field('url').startsWith('http') ? field('url') : `${origin}${field('url')}`,
    is_new_web: 0,
  }),

  /** Page 1 has the newest messages; within a page, the oldest is first. */
  view_quetion_list: (call): Sent<typeof conversationPage> => ({
    resultData: page(conversationOf(call.user).rows.toReversed(), call).reverse(),
  }),

  quetion_add_new({ user, field }) {
    askStaff(user, field('quetion_content'), field('quetion_type'));
    return done('已发送');
  },
};

const INTRO = join(__dirname, '../world/videos/intro.mp4');

export const pages: Pages = {
  '/video/intro.mp4': () => new Reply(readFileSync(INTRO), 'video/mp4'),

  '/page/': ({ action, request }) => {
    const key = pathOf(request).replace(/^\/page\//, '');
    const entry = news.find(({ number }) => key === `news-${number}`);
    if (entry) return textPage('', entry.paragraphs);
    const [title, ...paragraphs] = textPages[key] ?? [action];
    return textPage(title!, paragraphs);
  },
};
