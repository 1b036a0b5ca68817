// Checks the payment password and the human verification. The page of the human verification is here as well.
import { randomUUID } from 'node:crypto';

import { type Call, Refusal, type UserCall } from '../server/protocol';
import { worldPart } from '../server/world';

/** Passes that the page has given to the app, until a request uses them. */
const passes = worldPart(() => new Set<string>());

export function newPass() {
  const token = randomUUID();
  passes().add(token);
  return { token, sig: randomUUID().slice(0, 8), sessionId: randomUUID().slice(0, 8) };
}

/** Refuses a call without an unused pass. */
export function needsCheck({ field }: Call) {
  if (!field('SessionId') || !field('Sig') || !passes().delete(field('Token'))) {
    throw new Refusal('请先完成安全验证');
  }
}

export function needsTradePassword({ user, field }: UserCall) {
  if (!user.tradePassword) throw new Refusal('请先设置支付密码');
  if (field('trade_password') !== user.tradePassword) throw new Refusal('支付密码错误');
}

export const checkPage = (pass: object) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<style>
  body { margin: 0; height: 100vh; display: grid; place-content: center; gap: 12px; background: #1f2026;
    color: #c9ccd3; font: 14px sans-serif; text-align: center; user-select: none }
  button { width: 260px; height: 44px; border: 0; border-radius: 22px; background: #2d2f38; color: #fff; font-size: 15px }
  button.done { background: #07c160 }
</style>
<div>点击按钮完成验证</div>
<button>我不是机器人</button>
<script>
  const send = (message) => {
    const text = JSON.stringify(message);
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else parent.postMessage(text, '*');
  };
  const button = document.querySelector('button');
  button.onclick = () => {
    button.className = 'done';
    button.textContent = '验证通过';
    send({ type: 'success', data: ${JSON.stringify(pass)} });
  };
  addEventListener('message', ({ data }) => {
    if (!String(data).includes('continue')) return;
    button.className = '';
    button.textContent = '请再试一次';
  });
  send({ type: 'ready' });
</script>
`;
