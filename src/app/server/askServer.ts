import type { MessageType } from '@/app/fn';
import { type Answer, type Fields, Http } from '@/app/server/Http';

/** Gives the answer, or null when there is no good one; the user has been told why. Ends the loading layer. */
export async function askServer(
  action: string,
  fields: Fields = {},
  refusalType: MessageType = 'error',
): Promise<Answer | null> {
  const { success, data } = await Http.post(action, fields);
  GOD.fn.loading.hide();
  if (success) return data;
  // A request without an answer has told the user itself.
  if (data.code !== null) GOD.fn.msg(data.msg, refusalType);
  return null;
}
