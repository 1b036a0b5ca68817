// Asks the user before leaving a page with unsaved work.
import type { BeforeRemoveEvent, ScreenNavigation } from '@/app/screen';

import { Confirm } from '../popup/Confirm';
import type { DialogButton } from '../popup/DialogButtons';

const WAYS_BACK = ['GO_BACK', 'POP'];
const LEAVE = { text: '退出', color: '#FF6049' };

/** Call this in `onListenerBeforeRemove`, which covers the back arrow, the back key and the swipe. */
export function confirmLeaving(
  event: BeforeRemoveEvent,
  navigation: Pick<ScreenNavigation, 'dispatch'>,
  question = '退出此次编辑？',
  button: Omit<DialogButton, 'onPress'> = LEAVE,
) {
  const action = event.data.action as { type: string };
  if (!WAYS_BACK.includes(action.type)) return;
  event.preventDefault();
  Confirm.open(question, { ...button, onPress: () => navigation.dispatch(action) });
}
