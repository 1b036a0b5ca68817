// Finds the notes of payments without the code that writes and reports them: most starts need none of it.
import { Db } from './Db';

/** Start of the notes' keys. Each payment has its own key, since two tabs may pay at the same time. */
export const PAYMENT_KEY = 'payment_';

export const findPaymentKeys = async () =>
  Object.keys((await Db.tag('')) ?? {}).filter((key) => key.startsWith(PAYMENT_KEY));
