// Likes of courses on their way to the server. A course that is asked for meanwhile would come without them.
import { ask } from '@/app/server/ask';
import { ownedByUser } from '@/app/session/ownership';
import { Toggle } from '@/utils/Toggle';

import type { VideoCourse } from './course';

const NONE = Promise.resolve();
let onTheWay: Promise<void> = NONE;

ownedByUser({
  reset() {
    onTheWay = NONE;
  },
});

export const createLike = ({ number, is_like }: VideoCourse) =>
  new Toggle(
    is_like === 1,
    async () => (await ask('video_like', { number }, {}, { loading: false })) !== null,
  );

/** For whoever leaves before a second thought. */
export function tellNow(like: Toggle) {
  onTheWay = like.settle();
}

export const likesTold = () => onTheWay;
