import { findListed } from '@/app/server/lookUp';
import { sendNew } from '@/app/server/sendOnce';
import { areShown } from '@/components/media/uploadFiles';
import { isSameText } from '@/utils/text';

import { type DynamicPost, postPage } from '../post';
import type { StoredVideo } from './VideoUpload';
import { type PostPlace, placeFields } from './place';

export interface Draft {
  content: string;
  /** Keys in the object store. */
  pictures: string[];
  video: StoredVideo | null;
  /** In seconds. */
  videoLength: number;
  place: PostPlace;
  /** 1: everybody can see the post, 2: only friends. */
  po_open: number;
}

const MOST_PICTURES = 9;

/** Returns false if the post is not published, which is already reported. */
export async function publish(draft: Draft) {
  const find = (since: number) => findPosts(draft, since);
  return (await sendNew('po_add', fieldsOf(draft), find, { loading: false })) !== null;
}

function fieldsOf({ content, pictures, video, videoLength, place, po_open }: Draft) {
  const slots = Array.from({ length: MOST_PICTURES }, (_, index) => [
    `po_img${index + 1}`,
    pictures[index] ?? '',
  ]);
  return {
    po_content: content,
    po_open,
    ...Object.fromEntries(slots),
    ...placeFields(place),
    po_video_url: video?.file ?? '',
    po_video_face_url: video?.cover ?? '',
    po_video_time: video ? videoLength : 0,
  };
}

/** The user's posts with the same content. The server lists the newest post first. */
function findPosts({ content, pictures, video }: Draft, since: number) {
  const sent = video ? [video.file] : pictures;
  const isSame = (post: DynamicPost) =>
    isSameText(content, post.po_content) &&
    areShown(sent, video ? [post.po_video_url] : post.po_img_array);
  return findListed(
    'link_po',
    { my_user_id: GOD.userinfo.username },
    postPage,
    (post) => (isSame(post) ? [post.po_number] : []),
    ({ po_time }) => po_time * 1000 < since,
  );
}
