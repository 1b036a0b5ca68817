// Asks the server whether chat messages wait, and puts the red dot on the tab bar.
import { forgive } from '@/platform/system/faults';

import { GodContext } from '../GodContext';
import { ask, SILENT } from '../server/ask';
import { oneAtATime } from '../session/oneAtATime';
import { loginSignal } from '../session/ownership';
import { refresh } from '../store';

/** Names of the screens whose focus asks the server. */
export const ChatGetMsgRoute: { route: readonly string[] } = { route: [] };

export function chatGetMsg() {
  if (!ChatGetMsgRoute.route.includes(GOD.routeName)) return;
  GodContext.ChatRef.revive().catch(forgive('chat service'));
  void askServer();
}

/** A tab asks when it is entered and with its own load: one question serves both. */
const askServer = oneAtATime(async () => {
  const login = loginSignal();
  const answer = await ask('get_message_new', {}, { is_have_message: 1 }, SILENT);
  // The answer to a guest says nothing about the user who has signed in since.
  if (answer && login === loginSignal()) GOD.store.dispatch(refresh(answer.is_have_message));
});

GOD.im.chatGetMsg = chatGetMsg;
