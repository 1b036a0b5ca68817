// Asks before a page is left on which the user has made something.
import type { BeforeRemoveEvent, ScreenNavigation } from '@/app/screen';

import { Confirm } from '../popup/Confirm';
import type { DialogButton } from '../popup/DialogButtons';

const WAYS_BACK = ['GO_BACK', 'POP'];

/** For `onListenerBeforeRemove`: all ways back come by there, the arrow, the back key and the swipe. */
export function confirmLeaving(
  event: BeforeRemoveEvent,
  navigation: Pick<ScreenNavigation, 'dispatch'>,
  question: string,
  button?: Omit<DialogButton, 'onPress'>,
) {
  const action = event.data.action as { type: string };
  if (!WAYS_BACK.includes(action.type)) return;
  event.preventDefault();
  const onPress = () => navigation.dispatch(action);
  Confirm.open(question, button ? { ...button, onPress } : onPress);
}
