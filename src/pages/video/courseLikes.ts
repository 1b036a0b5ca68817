// Likes of courses on their way to the server. A course that is asked for meanwhile would come without them.
import { isListed, sendToggle } from '@/app/server/sendOnce';
import { ownedByUser } from '@/app/session/ownership';
import { Toggle } from '@/utils/Toggle';

import { coursePage, type VideoCourse } from './course';

const NONE = Promise.resolve();
let onTheWay: Promise<void> = NONE;

ownedByUser({
  reset() {
    onTheWay = NONE;
  },
});

export const createLike = ({ number, is_like }: VideoCourse) =>
  new Toggle(is_like === 1, (isWanted) => {
    const isIt = (course: VideoCourse) => (course.is_like === 1) === isWanted;
    const hasArrived = () => isListed('video_show', { number }, coursePage, isIt);
    return sendToggle('video_like', { number }, hasArrived);
  });

/** For whoever leaves before a second thought. */
export function tellNow(like: Toggle) {
  onTheWay = like.settle();
}

export const likesTold = () => onTheWay;
