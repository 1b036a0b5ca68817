// What the user could not finish before the end of the login. If the server ends the login, these records remain on the
// device until the next sign-in: the same user gets them back. Each record contains the id of its user, and has its own
// key, since two tabs may write at the same time.
import { keptFiles } from '@/platform/files/keptFiles';
import { forgive } from '@/platform/system/faults';
import { storage } from '@/platform/system/storage';

import { Db } from './Db';

const START = 'unfinished_';
export const PAYMENT_KEY = `${START}payment_`;
export const MESSAGE_KEY = `${START}message_`;
export const REWARD_KEY = `${START}reward_`;

export const isUnfinished = (key: string) => key.startsWith(START);

/** Reads the storage itself: if two tabs write at the same time, the registry of `Db` can lose a key. */
const findKeys = async (start: string) =>
  (await storage.keys()).filter((key) => key.startsWith(start));

/** Finds the notes of payments without the code that writes and reports them: most starts need none of it. */
export const findPaymentKeys = () => findKeys(PAYMENT_KEY);

export async function readUnfinished<Content extends { user: string }>(
  start: string,
  owner = GOD.userinfo.username,
) {
  const keys = await findKeys(start);
  const found = await Promise.all(keys.map((key) => Db.getUsable<Content>(key)));
  return found.filter((content) => content?.user === owner) as Content[];
}

/** Deletes all records, and the files of messages, unless the user who signs in gets them back. */
export async function clearUnfinished(nextUser = '') {
  if ((await readUnfinished(START, nextUser)).length) return;
  for (const key of await findKeys(START)) await Db.rm(key);
  await keptFiles.clear().catch(forgive('kept files'));
}
