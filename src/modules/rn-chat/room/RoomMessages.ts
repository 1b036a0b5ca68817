// The messages of one room, oldest first: what the service keeps, page by page, what arrives and what is sent. Each
// message stands here once, whichever way it has come first.
import { createListeners, type Unsubscribe } from '@/platform/listeners';
import type { ChatMessage } from '@/platform/chat/chatTypes';

import { type ChatType, SendStatus } from '../constants';
import type { ChatMessageItem } from '../messages/message';
import { IMService } from '../service/IMService';
import { outbox, type Outgoing } from '../service/outbox';
import { readMessage } from '../messages/readMessage';

const FIRST_PAGE = 30;
const PAGE = 20;

/** All that the message is known by: an own one has an id before the service gives it another. */
const idsOf = ({ msgId, localId }: ChatMessageItem) =>
  [msgId, localId, outbox.get(msgId)?.sentId].filter(Boolean) as string[];

export class RoomMessages {
  items: readonly ChatMessageItem[] = [];
  /** What was written before could not be read. */
  isUnread = false;
  /** Another one when all rows in sight are to be drawn anew. */
  revision = 0;
  private readonly changes = createListeners<[]>();
  private subscriptions: Unsubscribe[] = [];
  /** The oldest message that was read: the next page ends before it. */
  private cursor = '';
  private olderPage: Promise<void> | null = null;
  private hasOlder = true;
  /** Up to here, by the service's clock, no message is missing. */
  private wholeUntil = 0;
  /** What arrives now follows what is here. */
  private isWhole = false;
  private catchUps = 0;

  constructor(
    readonly roomId: string,
    readonly roomType: ChatType,
  ) {}

  subscribe = this.changes.add;

  /** Follows the room until it is closed, also while another screen lies above. */
  open() {
    const { emitter } = IMService;
    this.subscriptions = [
      emitter.on('onMessagesReceived', (messages) => this.take(this.own(messages))),
      emitter.on('onMessagesRecalled', (messages) => this.hide(messages.map(({ msgId }) => msgId))),
      emitter.on('onSendMessage', this.follow),
      emitter.on('onDisconnected', () => {
        this.isWhole = false;
      }),
      emitter.on('onConnected', () => void this.catchUp()),
    ];
    void this.catchUp();
  }

  close() {
    for (const unsubscribe of this.subscriptions) unsubscribe();
    this.subscriptions = [];
  }

  /** Reads back from the newest message to where none is missing. What fails is made up for at the next connection. */
  readonly catchUp = async () => {
    const own = ++this.catchUps;
    const { wholeUntil } = this;
    const isFirst = this.cursor === '';
    this.isWhole = false;
    // One that arrives while the page is on its way may stand in neither.
    const waiting = outbox.waiting(this.roomId);
    let newest = 0;
    let before = '';
    for (let size = FIRST_PAGE; ; size = PAGE) {
      const page = await this.read(before, size);
      // Whoever sees the first rows may want older ones at once.
      this.cursor ||= page?.cursor ?? '';
      if (page) this.put(page.items);
      this.put([...new Set([...waiting, ...outbox.waiting(this.roomId)])]);
      if (own !== this.catchUps) return;
      if (isFirst) this.noteUnread(page === null);
      if (!page) return;
      newest ||= page.items.at(-1)?.time ?? 0;
      before = page.cursor;
      if (isFirst || !page.items.length || page.items[0]!.time <= wholeUntil) break;
    }
    this.wholeUntil = Math.max(this.wholeUntil, newest);
    this.isWhole = true;
  };

  private noteUnread(isUnread: boolean) {
    if (isUnread === this.isUnread) return;
    this.isUnread = isUnread;
    this.changes.emit();
  }

  /** One page at a time. */
  loadOlder() {
    this.olderPage ??= this.readOlder().finally(() => {
      this.olderPage = null;
    });
    return this.olderPage;
  }

  /** Draws them no more; they keep their places. */
  hide(ids: readonly string[]) {
    const isMeant = (item: ChatMessageItem) => idsOf(item).some((id) => ids.includes(id));
    if (!this.items.some(isMeant)) return;
    this.change(this.items.map((item) => (isMeant(item) ? { ...item, remove: true } : item)));
  }

  /** For what rows show beside their messages: names, pictures, what became of a red packet. */
  redraw() {
    this.revision += 1;
    this.changes.emit();
  }

  /** What this phone sends into the room stands at its end, and what goes out again does so anew, as on the other side. */
  private readonly follow = ({ item, status }: Outgoing) => {
    if (item.room_id !== this.roomId || status !== SendStatus.PROCESS) return;
    if (this.items.includes(item)) return;
    this.change([...this.items.filter(({ msgId }) => msgId !== item.msgId), item]);
  };

  private own(messages: readonly ChatMessage[]) {
    messages.forEach(IMService.confirm);
    return messages
      .filter(({ conversationId, body }) => conversationId === this.roomId && body.type !== 'cmd')
      .map(readMessage);
  }

  private async readOlder() {
    if (!this.hasOlder || !this.cursor) return;
    const page = await this.read(this.cursor, PAGE);
    if (!page) return;
    this.cursor = page.cursor;
    // Of two of the same moment, the one of the older page comes first.
    this.change(mergeByTime(this.unknown(page.items), this.items));
  }

  /** Pages that hold nothing but call signals are passed over. Null when the service does not answer. */
  private async read(before: string, firstSize: number) {
    let cursor = before;
    for (let size = firstSize; ; size = PAGE) {
      const client = await IMService.reach();
      const page = await client
        ?.history(this.roomId, this.roomType, size, cursor)
        .catch(() => null);
      if (!page) return null;
      cursor = page[0]?.msgId ?? cursor;
      if (!page.length) this.hasOlder = false;
      const items = this.own(page);
      if (items.length || !page.length) return { items, cursor };
    }
  }

  /** The phone's clock may go wrong: what comes after all others stands behind the own ones, whatever their time. */
  private take(arrived: readonly ChatMessageItem[]) {
    if (!this.isWhole) {
      this.put(arrived);
      return;
    }
    const fresh = this.unknown(arrived);
    if (!fresh.length) return;
    this.wholeUntil = fresh.at(-1)!.time;
    this.change([...this.items, ...fresh]);
  }

  /** Puts messages where their time belongs. */
  private put(found: readonly ChatMessageItem[]) {
    const fresh = this.unknown(found);
    if (!fresh.length) return;
    this.change(mergeByTime(this.items, fresh));
  }

  private unknown(found: readonly ChatMessageItem[]) {
    const known = new Set(this.items.flatMap(idsOf));
    return found.filter((item) => !idsOf(item).some((id) => known.has(id)));
  }

  private change(items: readonly ChatMessageItem[]) {
    this.items = items;
    this.changes.emit();
  }
}

/** Both lists are in order; what was there stays before what is equally old. */
function mergeByTime(known: readonly ChatMessageItem[], fresh: readonly ChatMessageItem[]) {
  const merged = [...known];
  for (const item of fresh) {
    let place = merged.length;
    while (place > 0 && merged[place - 1]!.time > item.time) place--;
    merged.splice(place, 0, item);
  }
  return merged;
}
