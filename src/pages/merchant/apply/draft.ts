// What the later steps of an application have been told. It is still there when the user comes back to them from the
// steps before, and ends with the application.
import { ownedByUser } from '@/app/session/ownership';
import { release } from '@/platform/pictures/capture';

export interface Signature {
  /** Where it lies on the phone, and where it is stored. */
  picture: string;
  path: string;
}

export const draft = ownedByUser({
  /** In percent. */
  share: null as number | null,
  signature: null as Signature | null,
  /** An answer got lost: the server may have the application or not. */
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
