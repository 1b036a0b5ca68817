import { focusedField } from '../keyboard/focusedField';

/** Only text fields are checked: a phone's scrollers take over the drag without the app's help. */
export const hasOwnDrag = (target: unknown, _isVertical: boolean) => target === focusedField();
