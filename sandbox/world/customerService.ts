// The conversations with the customer service, and its answers.
import type { serviceMessage } from '../../src/pages/account/service/Message';
import { picture } from './pictures';
import type { Sent } from '../server/protocol';
import { objectAddress } from '../server/store';
import { timeText } from './clock';
import type { User } from './users';
import { getOrCreate, worldPart } from '../server/world';

type Row = Sent<typeof serviceMessage>;

const ANSWERS: [topic: RegExp, answer: string][] = [
  [/提现|到账|余额/, '提现一般在 2 小时内到账，节假日可能顺延。您可以在“财务账单”里查看进度。'],
  [/会员|订阅|对话/, '订阅会员后对话次数不受限制，可以在“我的—开通会员”里选择套餐。'],
  [/密码/, '支付密码可以在“账户设置—找回支付密码”里用短信验证码重新设置。'],
  [/订单|发货|物流|退款/, '请把订单编号发给我，我马上为您查询。'],
];

function answerOf(content: string, type: string) {
  if (type === 'img') return '图片已收到，我们核实后尽快回复您。';
  const known = ANSWERS.find(([topic]) => topic.test(content));
  return known ? known[1] : '已收到您的问题，专员会在 10 分钟内回复，请稍候。';
}

class Conversation {
  readonly rows: Row[] = [];
  private lastTime = '';

  add(type: 'a' | 'b' | 'c', content: string, ico = '', quetion_type = 'txt') {
    const now = timeText().slice(0, 'yyyy-mm-dd hh:mm'.length);
    // Only the first message of a minute shows the time.
    const time = now === this.lastTime ? '' : now;
    this.lastTime = now;
    this.rows.push({ type, time, content, quetion_type, ico });
  }

  answer(content: string) {
    this.add('b', content, picture('avatar', 'woman-service'));
  }
}

const conversations = worldPart(() => new Map<string, Conversation>());

export const conversationOf = ({ id }: User) =>
  getOrCreate(conversations(), id, () => {
    const conversation = new Conversation();
    conversation.add('c', '人工客服时间：每天 9:00 至 21:00');
    conversation.answer('您好，我是客服小欧，请问有什么可以帮您？');
    return conversation;
  });

export function askStaff(user: User, content: string, type: string) {
  const conversation = conversationOf(user);
  const shown = type === 'img' ? objectAddress(content) : content;
  conversation.add('a', shown, user.avatar, type);
  conversation.answer(answerOf(content, type));
}
