// Hands a post to the server. When no answer came to it, it may have been published all the same.
import { ask } from '@/app/server/ask';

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

export function publish(draft: Draft, unanswered: () => void) {
  const { content, pictures, film, filmLength, place, po_open } = draft;
  const slots = Array.from({ length: MOST_PICTURES }, (_, index) => [
    `po_img${index + 1}`,
    pictures[index] ?? '',
  ]);
  const fields = {
    po_content: content,
    po_open,
    ...Object.fromEntries(slots),
    ...placeFields(place),
    po_video_url: film?.film ?? '',
    po_video_face_url: film?.cover ?? '',
    po_video_time: film ? filmLength : 0,
  };
  return ask('po_add', fields, {}, { loading: false, tellsSuccess: true, unanswered });
}

/** Whether the user's newest post is this one; null when the server doesn't tell. */
export async function isPublished({ content, pictures, film }: Draft) {
  const fields = { nowpage: 1, pagesize: 1, my_user_id: GOD.userinfo.username };
  const page = await ask('link_po', fields, { linkPoArray: [dynamicPost] }, { loading: false });
  if (!page) return null;
  const [newest] = page.linkPoArray;
  if (!newest || newest.po_content !== content) return false;
  const { po_img_array, po_video_url } = newest;
  const sent = film ? [film.film] : pictures;
  const shown = film ? [po_video_url] : po_img_array;
  return sent.length === shown.length && sent.every((key, index) => shown[index]!.includes(key));
}
