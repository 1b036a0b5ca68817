// The sending state of an own message.
import { useSyncExternalStore } from 'react';

import { SendStatus } from '../constants';
import type { ChatMessageItem } from '../messages/message';
import { IMService } from '../service/IMService';
import { outbox } from '../service/outbox';

const subscribe = (onChange: () => void) => IMService.emitter.on('onSendMessage', onChange);

export function useSending(item: ChatMessageItem) {
  const outgoing = useSyncExternalStore(subscribe, () => outbox.get(item.msgId));
  return {
    loadStatus: outgoing?.status ?? SendStatus.SUCCESS,
    process: outgoing?.progress ?? 100,
    onReset() {
      // Read the current state: two taps may arrive before the next render.
      if (outbox.get(item.msgId)?.status !== SendStatus.FAIL) return;
      void IMService.sendMessage({ ...item, time: Date.now() });
    },
  };
}
