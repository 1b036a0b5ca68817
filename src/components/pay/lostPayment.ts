// Reports a payment that was under way when the app ended. Only `import()` may name this file: the web build does not find
// one that other chunks hold as well.
import { openNamedRoute } from '@/app/routes';
import type { PaymentNote } from '@/app/session/paymentNotes';

import { showUnanswered } from './outcome';

/** Settles once the user has read the report. */
export const showLostPayment = ({ unanswered, route, params }: PaymentNote) =>
  new Promise<void>((resolve) => {
    showUnanswered(`上次${unanswered}`, () => {
      resolve();
      openNamedRoute(route, params as object | undefined);
    });
  });
