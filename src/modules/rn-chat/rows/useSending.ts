// Follows an own message on its way out.
import { useEffect, useState } from 'react';

import { SendStatus } from '../constants';
import type { ChatMessageItem } from '../records';
import { MsgMap, statusOf } from '../service/caches';
import { IMService } from '../service/IMService';

/** Uploads tell their progress more often than anyone can read. */
const PACE = 100;
const DONE = 100;

export function useSending(item: ChatMessageItem) {
  const [{ loadStatus, process }, setState] = useState({
    loadStatus: statusOf(item),
    process: DONE,
  });
  const { msgId, loading } = item;

  useEffect(() => {
    if (!loading) return undefined;
    let last = 0;
    const unsubscribe = IMService.emitter.on('onSendMessage', ({ msgId: id, status, value }) => {
      if (id !== msgId) return;
      const isPiece = status === SendStatus.PROCESS && value.progress !== undefined;
      if (isPiece && Date.now() - last < PACE) return;
      last = Date.now();
      setState((before) => ({
        loadStatus: status,
        process: isPiece ? Math.round(value.progress!) : before.process,
      }));
    });
    // It may have got on between its drawing and now.
    setState((before) => ({ ...before, loadStatus: statusOf({ msgId, loading }) }));
    return unsubscribe;
  }, [msgId, loading]);

  const onReset = () => {
    // As it stands now: two taps may come between two drawings.
    if (statusOf(item) !== SendStatus.FAIL) return;
    MsgMap.set(msgId, SendStatus.WAIT);
    void IMService.sendMessage(item);
  };
  return { loadStatus, process, onReset };
}
