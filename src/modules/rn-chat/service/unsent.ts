// Own messages that the chat service has not taken yet. They stand in their room until it has, also when the room was
// left meanwhile. What has failed is kept on the device, unless it needs a file that a later run may not find.
import { Db } from '@/app/storage/Db';
import { ownedByUser, withinLogin } from '@/app/session/ownership';
import { forgive } from '@/platform/system/faults';

import { SendStatus, type Status } from '../constants';
import type { ChatMessageItem, MediaBody } from '../records';
import { MsgMap } from './caches';

const KEY = 'chat_unsent';

const isKept = ({ msgId, body }: ChatMessageItem) =>
  MsgMap.get(msgId) === SendStatus.FAIL && !(body as MediaBody).file;

class Unsent {
  private items = new Map<string, ChatMessageItem>();
  private stored = '[]';
  private isLoaded = false;

  of = (room: string) => [...this.items.values()].filter(({ room_id }) => room_id === room);

  note(item: ChatMessageItem, status: Status) {
    if (item.type === 'cmd') return;
    if (status === SendStatus.SUCCESS) this.items.delete(item.msgId);
    else this.items.set(item.msgId, item);
    const kept = [...this.items.values()].filter(isKept);
    const text = JSON.stringify(kept);
    if (text === this.stored) return;
    this.stored = text;
    Db.set(KEY, kept).catch(forgive(KEY));
  }

  /** Once for each login. */
  async load() {
    if (this.isLoaded) return;
    this.isLoaded = true;
    const kept = await withinLogin(Db.get<ChatMessageItem[]>(KEY).catch(() => null));
    if (!Array.isArray(kept)) return;
    this.stored = JSON.stringify(kept);
    for (const item of kept) {
      MsgMap.set(item.msgId, SendStatus.FAIL);
      this.items.set(item.msgId, item);
    }
  }

  reset() {
    this.items.clear();
    this.stored = '[]';
    this.isLoaded = false;
  }
}

export const unsent = ownedByUser(new Unsent());
