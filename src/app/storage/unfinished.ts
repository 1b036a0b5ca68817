// What the user could not finish before the end of the login. If the server ends the login, these records remain on the
// device until the next sign-in: the same user gets them back. Each record contains the id of its user.
import { Db } from './Db';

/** Start of the notes' keys. Each payment has its own key, since two tabs may pay at the same time. */
export const PAYMENT_KEY = 'payment_';
export const MESSAGES_KEY = 'unsent_messages';
export const REWARDS_KEY = 'video_rewards';

const isPayment = (key: string) => key.startsWith(PAYMENT_KEY);

export const isUnfinished = (key: string) =>
  isPayment(key) || key === MESSAGES_KEY || key === REWARDS_KEY;

/** Finds the notes of payments without the code that writes and reports them: most starts need none of it. */
export const findPaymentKeys = async () => Object.keys((await Db.tag('')) ?? {}).filter(isPayment);
