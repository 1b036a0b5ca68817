import { focusedField } from '../keyboard/focusedField';

/** A phone's scrollers take their fingers away from the app by themselves. */
export const hasOwnDrag = (target: unknown, _isVertical: boolean) => target === focusedField();
