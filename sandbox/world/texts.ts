// The text pages that the app shows in a web view. The first text is the title.
export const textPages: Record<string, string[]> = {
  rule: [
    'OrbelleAI用户服务协议',
    '欢迎使用 OrbelleAI。使用本服务前，请您仔细阅读以下条款。',
    '一、账户：您可以用手机号注册账户，并应妥善保管短信验证码与支付密码。',
    '二、内容：智能助手的回答由模型生成，仅供参考，不构成医疗、法律或投资建议。',
    '三、隐私：我们只在提供服务所需的范围内处理您的信息，未经同意不会向他人提供。',
    '四、付费：会员、课程等付费服务的价格以下单页面显示为准。',
  ],
  quick: [
    '银行卡快捷支付服务协议',
    '绑定银行卡后，您可以用短信验证码完成付款。每笔付款都需要您本人确认。',
  ],
  vip: ['订阅服务协议', '订阅自付款成功起生效，到期后不会自动扣款。'],
  video: ['课程购买服务协议', '课程购买后可以不限次数观看，请勿转录或传播。'],
  help: [
    '使用帮助',
    '怎样提问？在“创作”里直接输入问题，或按住话筒说出来。',
    '怎样画一幅画？打开“发现—AI绘画”，用一句话描述您想看到的画面。',
    '收不到验证码？请检查短信拦截，60 秒后可以重新获取。',
  ],
  contact: ['联系我们', '客服时间：每天 9:00 至 21:00', '邮箱：service@orbelle.example'],
  about: ['关于我们', 'OrbelleAI 把智能助手、社交、钱包与商城放进一个账户，让每天的事更简单。'],
};

/**
 * Title and paragraphs go into the page as HTML, so a literal angle bracket or ampersand has to
 * come as an entity. An empty title leaves out the heading, and an empty list gives a page without
 * paragraphs. The entries of textPages hold the title first, so it has to be split off before the
 * call. The empty data icon keeps browsers from requesting a favicon.
 */
export const textPage = (title: string, paragraphs: string[]) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<link rel="icon" href="data:,">
<style>
  body { margin: 0; padding: 16px 20px 40px; font: 15px/1.8 sans-serif; color: #3c4043 }
  h1 { font-size: 19px; line-height: 1.5; color: #1f2329 }
  p:first-of-type { margin-top: 0 }
</style>
${title && `<h1>${title}</h1>`}
${paragraphs.map((text) => `<p>${text}</p>`).join('\n')}
`;
