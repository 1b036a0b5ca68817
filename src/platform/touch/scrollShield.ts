// For what moves by itself inside a sheet that can be dragged away, a scroller or a page: a finger that comes down there
// does not move the sheet as well. The shield takes no touch, since an iPhone keeps every scroller still that lies below
// a view which has taken one.
import type { ViewProps } from 'react-native';

let isNoted = false;

export const isShielded = () => isNoted;

export const scrollShield: ViewProps = {
  onTouchStart() {
    isNoted = true;
  },
};

/** For the sheet, which hears of each finger before what it holds. */
export const newFinger = {
  onTouchStartCapture() {
    isNoted = false;
  },
} as ViewProps;
