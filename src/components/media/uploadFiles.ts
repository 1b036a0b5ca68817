// Uploads pictures and shows the percentage in the loading layer.
import type { ActionAlias } from '@/app/server/actionTable';
import { Http } from '@/app/server/Http';
import type { UploadAnswer, UploadEntry, UploadOptions } from '@/app/server/upload';
import { oneAtATime } from '@/app/session/oneAtATime';

const PICTURES = 'image@upload_image_file';

interface UploadSettings {
  /** The server action that receives the files. */
  alias?: ActionAlias;
  /** More fields for the action. */
  fields?: Record<string, unknown>;
  /** Shows no loading layer and can run beside other uploads. The caller must prevent a double upload. */
  isSilent?: boolean;
}

/** Returns null if the server does not answer. */
export async function uploadFiles(
  entries: UploadEntry | UploadEntry[],
  options: UploadOptions,
  { alias = PICTURES, fields = {}, isSilent = false }: UploadSettings = {},
): Promise<UploadAnswer | null> {
  const send = async () => {
    const { data } = await Http.upload(alias, entries, fields, options, isSilent ? null : true);
    return data.code === null ? null : (data as UploadAnswer);
  };
  return isSilent ? send() : sendAlone(send);
}

/** A second press does not upload the files again. */
const sendAlone = oneAtATime((send: () => Promise<UploadAnswer | null>) => send());

/** Address of the first uploaded file; "" after a failure. */
export function storedAt(answer: UploadAnswer | null) {
  const isStored = Math.trunc(Number(answer?.code)) === Http.CODE.successCode;
  return (isStored && answer?.data?.[0]?.src) || '';
}

/** True if the server's addresses are those of the sent files: they contain the unique names of the files. */
export const areShown = (sent: readonly string[], shown: readonly string[]) =>
  shown.length === sent.length &&
  shown.every((address, place) => address.includes(sent[place]!.split('?')[0]!));
