// Hands a post to the server.
import { isListed, sendOnce } from '@/app/server/sendOnce';
import { areShown } from '@/components/media/uploadFiles';
import { isSameText } from '@/utils/text';

import { postPage } from '../post';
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

/** False when it isn't published; the user knows why. */
export async function publish(draft: Draft) {
  const hasArrived = (since: number) => isPublished(draft, since);
  const options = { loading: false, tellsSuccess: true, hasArrived };
  return (await sendOnce('po_add', fieldsOf(draft), {}, options)) !== null;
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

/** Whether it is among the user's newest posts. */
function isPublished({ content, pictures, film }: Draft, since: number) {
  const fields = { my_user_id: GOD.userinfo.username, pagesize: 20 };
  const sent = film ? [film.film] : pictures;
  return isListed('link_po', fields, postPage, (post) => {
    const shown = film ? [post.po_video_url] : post.po_img_array;
    return (
      isSameText(content, post.po_content) && post.po_time * 1000 >= since && areShown(sent, shown)
    );
  });
}
