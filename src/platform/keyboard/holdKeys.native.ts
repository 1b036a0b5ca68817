import { keyboard } from './keyboard';

/** Phones have the soft keyboard only. */
export function holdKeys(isHeld: boolean) {
  if (isHeld) keyboard.dismiss();
}
