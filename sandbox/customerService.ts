// What the service staff answers.
export const greeting = {
  type: 'b',
  time: '',
  content: '您好，我是客服小欧，请问有什么可以帮您？',
  quetion_type: 'txt',
  ico: '/picture/avatar/service.svg',
};

const ANSWERS: [topic: RegExp, answer: string][] = [
  [/提现|到账|余额/, '提现一般在 2 小时内到账，节假日可能顺延。您可以在“财务账单”里查看进度。'],
  [/会员|订阅|对话/, '订阅会员后对话次数不受限制，可以在“我的—开通会员”里选择套餐。'],
  [/密码/, '支付密码可以在“账户设置—找回支付密码”里用短信验证码重新设置。'],
  [/订单|发货|物流|退款/, '请把订单编号发给我，我马上为您查询。'],
];

export function answerOf(content: string, type: string) {
  if (type === 'img') return '图片已收到，我们核实后尽快回复您。';
  const known = ANSWERS.find(([topic]) => topic.test(content));
  return known ? known[1] : '已收到您的问题，专员会在 10 分钟内回复，请稍候。';
}
