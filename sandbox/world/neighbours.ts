// Users whom nobody signs in as: friends, group members and senders of friend requests.
/** Name, sex (1: man, 2: woman) and signature. */
const WORDS = `
周雅婷 2 窗外的山今天很近
吴佳怡 2 在读一本很厚的书
郑伟 1 跑步第三百天
孙浩然 1 修表，也修时间
马晓燕 2 面包房六点开门
朱志强 1
胡静 2 养了两只猫
郭俊 1 出差中，晚点回复
何丽华 2 社区合唱团，欢迎来听
高翔 1 有风的日子去放风筝
罗敏 2 今天也要好好吃饭
梁永福 1 老街二十七号，配钥匙
宋雨桐 2 喜欢雨天
唐磊 1 摄影，只拍胶片
许文静 2 花店周一休息
韩冰 2
冯建国 1 下棋找我
邓紫薇 2 慢一点也没关系
曹阳 1 骑车去了很远的地方
彭秀兰 2 手工粽子，提前一天订
曾凯 1 新来的邻居，多多关照
萧雨晴 2 在学做咖啡
潘家明 1 楼下物业小潘
`;

const FIRST_ID = 100_201;

export const NEIGHBOURS = WORDS.trim()
  .split('\n')
  .map((line, index) => {
    const [name = '', sex, ...signature] = line.split(' ');
    return {
      id: String(FIRST_ID + index),
      name,
      sex: sex === '1' ? (1 as const) : (2 as const),
      signature: signature.join(' '),
    };
  });
