// Likes that are still being sent. Pages wait for them before they load a course, so that the answer contains them.
import { recordShows } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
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
    const hasArrived = () =>
      recordShows('video_show', { number }, coursePage, ({ videoResultData }) =>
        videoResultData.some((course) => (course.is_like === 1) === isWanted),
      );
    const options = { loading: false, showsSuccess: false };
    return sendOnce('video_like', { number }, hasArrived, options);
  });

/** Sends a like without the usual delay, since the user leaves the page. */
export function sendNow(like: Toggle) {
  onTheWay = like.settle();
}

export const likesSent = () => onTheWay;
