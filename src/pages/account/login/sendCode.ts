// Has the server send an SMS code.
import { postChecked } from '@/components/machine/postChecked';

import { type LoginAnswer, toLoginAnswer } from './loginAnswer';

export const sendCode = (phone: string, local: string, onSent: (login: LoginAnswer) => void) =>
  postChecked('@login', { phone, local, type: 'phone' }, (answer) =>
    onSent(toLoginAnswer(answer, phone, local)),
  );
