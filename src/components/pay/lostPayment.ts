// Reports a payment that had no answer yet when the app ended. Load this file only by `import()`: the web build can't
// load a file lazily that other chunks also contain.
import { openNamedRoute } from '@/app/routes';
import type { PaymentNote } from '@/app/session/paymentNotes';

import { showUnanswered } from './outcome';

/** Resolves when the user has confirmed the message. */
export const showLostPayment = ({ unanswered, route, params }: PaymentNote) =>
  new Promise<void>((resolve) => {
    showUnanswered(`上次${unanswered}`, () => {
      resolve();
      openNamedRoute(route, params as object | undefined);
    });
  });
