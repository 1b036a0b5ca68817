// What the user has entered in the later steps of a shop application. It survives going back to an earlier step, and is
// deleted when the application ends.
import { ownedByUser } from '@/app/session/ownership';
import { release } from '@/platform/pictures/capture';

export interface Signature {
  /** The file on the phone; `path` is its address in the server's store. */
  picture: string;
  path: string;
}

export const draft = ownedByUser({
  /** In percent. */
  share: null as number | null,
  signature: null as Signature | null,
  /** No answer arrived, so the server may or may not have the application. */
  isUncertain: false,

  sign(signature: Signature | null) {
    if (draft.signature) release(draft.signature.picture);
    draft.signature = signature;
  },

  reset() {
    draft.share = null;
    draft.isUncertain = false;
    draft.sign(null);
  },
});
