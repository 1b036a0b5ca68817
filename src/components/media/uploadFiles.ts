// The app's way to send pictures: counts up in the loading layer, and settles once whatever becomes of it.
import { Http } from '@/app/server/Http';
import type { UploadAnswer, UploadEntry, UploadOptions } from '@/app/server/upload';

/** Null when the upload has broken off. */
export async function uploadFiles(
  entries: UploadEntry | UploadEntry[],
  options: UploadOptions,
  { fields = {}, isSilent = false }: { fields?: Record<string, unknown>; isSilent?: boolean } = {},
): Promise<UploadAnswer | null> {
  if (!isSilent) GOD.fn.loading.show();
  let answer: UploadAnswer | null = null;
  const keep = (given: UploadAnswer) => {
    answer = given;
  };
  try {
    const progress = isSilent ? null : true;
    await Http.upload('image@upload_image_file', entries, fields, options, progress, keep);
  } catch {
    return null;
  } finally {
    GOD.fn.loading.hide();
  }
  return answer;
}

/** Where the first file is stored; "" when it is not. */
export function storedAt(answer: UploadAnswer | null) {
  const isStored = Math.trunc(Number(answer?.code)) === Http.CODE.successCode;
  return (isStored && answer?.data?.[0]?.src) || '';
}
