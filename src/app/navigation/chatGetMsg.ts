// Asks the server whether chat messages wait, and puts the red dot on the tab bar.
import { anyParams } from '@/utils/path';

import { Http } from '../server/Http';
import { refresh } from '../store';

/** Names of the screens whose focus asks the server. */
export const ChatGetMsgRoute: { route: readonly string[] } = { route: [] };

export function chatGetMsg() {
  if (!ChatGetMsgRoute.route.includes(GOD.routeName)) return;
  void Http.post('@get_message_new', {}, (answer) => {
    GOD.fn.loading.hide();
    if (answer.code !== Http.CODE.successCode) return;
    GOD.store.dispatch(refresh(Number(anyParams<unknown>(answer, 'data.0.is_have_message', 1))));
  });
}

GOD.im.chatGetMsg = chatGetMsg;
