// The AI personas of the first tab, and the assistants of the catalogue.
import { picture } from '../pictures';

export const PERSONAS = [
  {
    ai_user_id: '1',
    title: '小欧',
    tag: ['贴心', '全能'],
    content: '什么都懂一点，说话不急不慢，适合当您每天的第一个帮手。',
    look: 'woman',
  },
  {
    ai_user_id: '2',
    title: '林老师',
    tag: ['学习', '耐心'],
    content: '教了十年书，擅长把难的知识讲到您能讲给别人听。',
    look: 'man',
  },
  {
    ai_user_id: '3',
    title: '阿布',
    tag: ['幽默', '陪聊'],
    content: '爱讲冷笑话，也愿意听您说心事，深夜也在。',
    look: 'man',
  },
  {
    ai_user_id: '4',
    title: '沈秘书',
    tag: ['职场', '高效'],
    content: '邮件、纪要、方案，一句话交代，三分钟给您初稿。',
    look: 'woman',
  },
  {
    ai_user_id: '5',
    title: '周大厨',
    tag: ['美食', '生活'],
    content: '冰箱里有什么就做什么，最会把家常菜做出馆子味。',
    look: 'man',
  },
].map(({ look, ...persona }) => ({
  ...persona,
  imgsrc: picture('avatar', `${look}-persona-${persona.ai_user_id}`),
  video: '',
}));

/** By category. */
const CATALOGUE: Record<string, [name: string, about: string, motif: string][]> = {
  1: [
    ['万能问答', '想到什么就问什么', 'lamp'],
    ['旅行管家', '行程、美食、住宿一次排好', 'bag'],
    ['今天吃什么', '看冰箱，定菜单', 'bowl'],
    ['睡前故事', '讲给孩子听', 'bear'],
    ['穿搭顾问', '按天气搭一身', 'shirt'],
  ],
  2: [
    ['周报助手', '流水账变成漂亮周报', 'book'],
    ['邮件代笔', '语气得体，要点清楚', 'phone'],
    ['会议纪要', '要点和分工', 'watch'],
    ['文案灵感', '朋友圈、海报', 'cup'],
  ],
  3: [
    ['英语陪练', '情景对话', 'headphones'],
    ['作文点评', '指出亮点再修改', 'book'],
    ['数学思路', '先给提示', 'lamp'],
  ],
  4: [
    ['养花指南', '浇水、光照、换盆', 'plant'],
    ['健身教练', '在家也能练', 'shoe'],
    ['情绪树洞', '只陪着您', 'teapot'],
    ['礼物参谋', '按预算推荐', 'cake'],
  ],
};

export const categories = ['推荐', '写作办公', '学习教育', '生活娱乐'].map(
  (parent_name, index) => ({
    parent_id: String(index + 1),
    parent_name,
  }),
);

export const assistantsOf = (category: string) =>
  (CATALOGUE[category] ?? []).map(([nickname, placeholder, motif], index) => ({
    uuid: `assistant-${category}-${index + 1}`,
    nickname,
    placeholder,
    ico: picture('goods', `${motif}-ai-${category}${index}`, { width: 300, height: 400 }),
  }));

const allAssistants = Object.keys(CATALOGUE).flatMap(assistantsOf);

export const findAssistant = (uuid: string) => allAssistants.find((one) => one.uuid === uuid);

export const digitalHumans = ['晓曼', '子安', '若溪', '景行'].map((name, index) => ({
  name,
  ico: picture('avatar', `${index % 2 ? 'man' : 'woman'}-digital-${index}`),
}));
