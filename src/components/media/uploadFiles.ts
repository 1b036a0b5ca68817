// The app's way to send pictures: counts up in the loading layer, and settles once whatever becomes of it.
import { Http } from '@/app/server/Http';
import type { UploadAnswer, UploadEntry, UploadOptions } from '@/app/server/upload';
import { never, ownedByUser } from '@/app/session/ownership';
import { reportFault } from '@/platform/system/faults';

/** One at a time: a second press finds the first one's files under way. */
const upload = ownedByUser({
  isRunning: false,
  reset() {
    upload.isRunning = false;
  },
});

/** Null when the upload has broken off. */
export async function uploadFiles(
  entries: UploadEntry | UploadEntry[],
  options: UploadOptions,
  { fields = {}, isSilent = false }: { fields?: Record<string, unknown>; isSilent?: boolean } = {},
): Promise<UploadAnswer | null> {
  if (upload.isRunning) return never();
  upload.isRunning = true;
  const wait = isSilent ? null : GOD.fn.loading.wait();
  const count = (percent: number) =>
    wait?.tell(
      percent < 100 ? { percent } : { percent: null, text: GOD.fn.lang('system.upload_text3') },
    );
  let answer: UploadAnswer | null = null;
  const keep = (given: UploadAnswer) => {
    answer = given;
  };
  try {
    await Http.upload('image@upload_image_file', entries, fields, options, count, keep);
  } catch (fault) {
    reportFault(fault, 'upload');
    return null;
  } finally {
    upload.isRunning = false;
    wait?.end();
  }
  return answer;
}

/** Where the first file is stored; "" when it is not. */
export function storedAt(answer: UploadAnswer | null) {
  const isStored = Math.trunc(Number(answer?.code)) === Http.CODE.successCode;
  return (isStored && answer?.data?.[0]?.src) || '';
}
