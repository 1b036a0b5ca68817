// Reports a payment that was under way when the app ended. Only `import()` may name this file: the web build does not find
// one that other chunks hold as well.
import { openNamedRoute } from '@/app/routes';
import type { PaymentNote } from '@/app/session/paymentNotes';

import { tellUnanswered } from './outcome';

export const tellLostPayment = ({ unanswered, route, params }: PaymentNote) =>
  tellUnanswered(`上次${unanswered}`, () => openNamedRoute(route, params as object | undefined));
