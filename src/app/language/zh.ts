import type { LanguagePack } from './lookUp';
export const zhPack: LanguagePack = { system: { cancel: '取消', confirm: '确认', not_login_tips: '请先登录', list_reload: '加载失败，点击重新加载', navigate_txt1: '创作', navigate_txt2: 'Qiv聊', navigate_txt3: '圈子', navigate_txt4: '发现', navigate_txt5: '我的', navigate_txt6: '首页', navigate_txt7: '分类', navigate_txt8: '客服', navigate_txt9: '我的' } };
