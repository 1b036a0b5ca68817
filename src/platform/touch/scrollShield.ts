// For scrollers and web pages inside a sheet that can be dragged away: a drag that starts there does not move the sheet.
// The shield only notes the touch: a view that claims a touch stops all scrollers inside it on an iPhone.
import type { ViewProps } from 'react-native';

let isShieldTouched = false;

export const isShielded = () => isShieldTouched;

export const scrollShield: ViewProps = {
  onTouchStart() {
    isShieldTouched = true;
  },
};

/** For the sheet, which receives each touch before its content does. */
export const newFinger = {
  onTouchStartCapture() {
    isShieldTouched = false;
  },
} as ViewProps;
