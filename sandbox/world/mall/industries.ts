const NAMES = `
餐饮美食 咖啡甜品 鲜花绿植 美容美发 生活服务 休闲娱乐 食品生鲜 服饰鞋包 家居日用 数码家电 图书文具
`;

const FIRST_CODE = 301;

export const industries: readonly { code: string; name: string }[] = NAMES.trim()
  .split(' ')
  .map((name, index) => ({ code: String(FIRST_CODE + index), name }));

export const industryOf = (name: string) => industries.find((each) => each.name === name)!.code;

export const industryNameOf = (code: string) =>
  industries.find((each) => each.code === code)?.name ?? '';
