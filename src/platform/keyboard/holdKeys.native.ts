import { keyboard } from './keyboard';

/** Phones have only the soft keyboard, which is hidden. */
export function holdKeys(isHeld: boolean) {
  if (isHeld) keyboard.dismiss();
}
