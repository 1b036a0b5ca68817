// Opens chat rooms and writes messages there, for journeys with one or two users.
import type { Locator } from '@playwright/test';

import type { App } from './app';
import { expect } from './fixtures';

export const LIN = { room_id: '100286', room_mode: 'friends' };
export const CHEN = { room_id: '100357', room_mode: 'friends' };
export const GROUP = { room_id: '90001', room_mode: 'group' };

export async function enter(
  app: App,
  user: '林晓雨' | '陈嘉豪' | '王思琪',
  room = user === '林晓雨' ? CHEN : LIN,
) {
  await app.open({ user });
  await openRoom(app, room);
}

export async function openRoom(app: App, room: typeof LIN) {
  await app.go('ChatRoom', room);
  await expect(field(app.page.locator('body'))).toBeVisible();
}

export const field = (place: Locator) =>
  place.getByRole('textbox', { name: '输入消息' }).filter({ visible: true });

export async function write(app: App, text: string) {
  await field(app.page.locator('body')).fill(text);
  await app.tap('发送');
}
