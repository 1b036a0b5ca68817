import { makeStep, type PopPayStep, type StepSlots } from './payStep';
import { emptyStep, goTo, heightOf, typeKey, type SheetState, startState } from './sheetState';

test.each<[height: number, type: StepSlots, hasMethods?: boolean, isCard?: boolean]>([
  [285, ['password', '请输入支付密码', '转账', '66.60', '￥']],
  [340, ['password', '请输入支付密码', '转账', '66.60', '￥'], true],
  [170, ['password', '请输入支付密码']],
  [370, ['button', '充值', '付款', 100, '', '元'], true],
  [330, ['button', '提交订单', '商城订单']],
  [250, ['button', '绑定银行卡']],
  [244, ['verify', '短信验证码', '转账', '66.60'], false, true],
])('a step is %i px high: %j', (height, type, hasMethods = false, isCard = false) => {
  expect(makeStep({ type }, hasMethods, isCard).height).toBe(height);
});

const steps = (
  [{ type: ['password', '一'] }, { type: ['verify', '二'] }, { type: ['button', '三'] }] as const
).map((step: PopPayStep) => makeStep(step, false, false));

const type = (state: SheetState, keys: string) =>
  [...keys].reduce((now, key) => typeKey(now, key === '<' ? '' : key), state);

test('a code has six characters, and deleting all of them hides the message', () => {
  const refused = { ...startState(steps, -1), errorMsg: '支付密码错误' };
  const full = type(refused, '1234567');
  expect(full).toMatchObject({ typed: ['123456', '', ''], errorMsg: '支付密码错误' });
  expect(type(full, '<<<<<<<')).toMatchObject({ typed: ['', '', ''], errorMsg: '' });
});

test('going back clears the code of the current step, going on keeps all codes', () => {
  const second = type(goTo(type(startState(steps, -1), '123456'), steps, 1), '24');
  const third = goTo(second, steps, 2);
  expect(third).toMatchObject({ typed: ['123456', '24', ''], isKeyboardOpen: false });
  expect(goTo(third, steps, 1)).toMatchObject({
    typed: ['123456', '24', ''],
    isKeyboardOpen: true,
  });
  expect(goTo(second, steps, 0).typed).toEqual(['123456', '', '']);
});

test('clearing a code closes the check above it and opens the keypad', () => {
  const checked = { ...type(startState(steps, -1), '123456'), isChecking: true };
  const covered = { ...checked, isKeyboardOpen: false };
  expect(emptyStep(covered, steps, 1)).toMatchObject({ isChecking: true });
  expect(emptyStep(covered, steps, 0)).toMatchObject({
    typed: ['', '', ''],
    isChecking: false,
    isKeyboardOpen: true,
  });
  const onButton = { ...covered, stepIndex: 2 };
  expect(emptyStep(onButton, steps, 2).isChecking).toBe(true);
});

test('the sheet is high enough for the check and for the pay methods', () => {
  const sizes = { check: 400, methodCount: 12, maxMethods: 10 };
  const start = startState(steps, -1);
  const choosing = { ...start, isChoosingMethod: true };
  expect(heightOf(start, steps, sizes)).toBe(170);
  expect(heightOf({ ...start, isChecking: true }, steps, sizes)).toBe(400);
  expect(heightOf(choosing, steps, sizes)).toBe(610);
  expect(heightOf(choosing, steps, { ...sizes, methodCount: 2 })).toBe(170);
});
