// The app's way to send pictures: counts up in the loading layer, and settles once whatever becomes of it.
import type { ActionAlias } from '@/app/server/actionTable';
import { Http } from '@/app/server/Http';
import type { UploadAnswer, UploadEntry, UploadOptions } from '@/app/server/upload';
import { oneAtATime } from '@/app/session/oneAtATime';

import { countingWait } from './countingWait';

const PICTURES = 'image@upload_image_file';

interface UploadSettings {
  /** Who takes the form; it may answer with other data. */
  alias?: ActionAlias;
  /** Further fields of a form. */
  fields?: Record<string, unknown>;
  /** Runs out of sight, beside any other; whoever asks for it keeps it from running twice. */
  isSilent?: boolean;
}

/** Null when no answer came. */
export async function uploadFiles(
  entries: UploadEntry | UploadEntry[],
  options: UploadOptions,
  { alias = PICTURES, fields = {}, isSilent = false }: UploadSettings = {},
): Promise<UploadAnswer | null> {
  const send = async (count?: (percent: number) => void) => {
    const { data } = await Http.upload(alias, entries, fields, options, count);
    return data.code === null ? null : (data as UploadAnswer);
  };
  return isSilent ? send() : sendInSight(send);
}

type Send = (count: (percent: number) => void) => Promise<UploadAnswer | null>;

/** A second press finds the first one's files under way. */
const sendInSight = oneAtATime((send: Send) => {
  const wait = countingWait();
  return send(wait.count).finally(wait.end);
});

/** Where the first file is stored; "" when it is not. */
export function storedAt(answer: UploadAnswer | null) {
  const isStored = Math.trunc(Number(answer?.code)) === Http.CODE.successCode;
  return (isStored && answer?.data?.[0]?.src) || '';
}

/** Whether the server shows the files that were sent: each is stored under a name of its own. */
export const areShown = (sent: readonly string[], shown: readonly string[]) =>
  shown.length === sent.length &&
  shown.every((address, place) => address.includes(sent[place]!.split('?')[0]!));
