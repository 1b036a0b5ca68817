// Hands a post to the server. When no answer came to it, it may have been published all the same.
import { ask } from '@/app/server/ask';

import { noteFeedChange } from '../feedChange';
import { dynamicPost } from '../post';
import type { StoredFilm } from './FilmUpload';
import { type PostPlace, placeFields } from './place';

export interface Draft {
  content: string;
  /** Keys in the object store. */
  pictures: string[];
  film: StoredFilm | null;
  /** In seconds. */
  filmLength: number;
  place: PostPlace;
  /** 1: everybody may see it; 2: friends. */
  po_open: number;
}

const MOST_PICTURES = 9;
/** The phone's clock and the server's differ by less, in ms. */
const CLOCK_GAP = 5 * 60_000;

export class Publisher {
  /** The post to which no answer came, and when it was first sent. */
  private unanswered: { post: string; time: number } | null = null;

  /** False when it isn't published; the user knows why. */
  async send(draft: Draft) {
    const post = JSON.stringify(draft);
    // Whatever the user has changed since then makes it another post.
    const lost = this.unanswered?.post === post ? this.unanswered : null;
    if (lost) {
      const hasArrived = await isPublished(draft, lost.time);
      if (hasArrived) GOD.fn.msg('发布成功', 'success');
      if (hasArrived !== false) return hasArrived === true;
    }
    const time = lost?.time ?? Date.now();
    this.unanswered = null;
    const answer = await ask(
      'po_add',
      fieldsOf(draft),
      {},
      {
        loading: false,
        tellsSuccess: true,
        unanswered: () => {
          this.unanswered = { post, time };
          noteFeedChange();
        },
      },
    );
    return answer !== null;
  }
}

function fieldsOf({ content, pictures, film, filmLength, place, po_open }: Draft) {
  const slots = Array.from({ length: MOST_PICTURES }, (_, index) => [
    `po_img${index + 1}`,
    pictures[index] ?? '',
  ]);
  return {
    po_content: content,
    po_open,
    ...Object.fromEntries(slots),
    ...placeFields(place),
    po_video_url: film?.film ?? '',
    po_video_face_url: film?.cover ?? '',
    po_video_time: film ? filmLength : 0,
  };
}

/** Whether the user's newest post is this one, sent at that time or later; null when the server doesn't tell. */
async function isPublished({ content, pictures, film }: Draft, time: number) {
  const fields = { nowpage: 1, pagesize: 1, my_user_id: GOD.userinfo.username };
  const page = await ask('link_po', fields, { linkPoArray: [dynamicPost] }, { loading: false });
  if (!page) return null;
  const [newest] = page.linkPoArray;
  if (!newest || newest.po_content !== content) return false;
  const { po_img_array, po_video_url, po_time } = newest;
  // People say the same on many days.
  if (po_time * 1000 < time - CLOCK_GAP) return false;
  const sent = film ? [film.film] : pictures;
  const shown = film ? [po_video_url] : po_img_array;
  return sent.length === shown.length && sent.every((key, index) => shown[index]!.includes(key));
}
