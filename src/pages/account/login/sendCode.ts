// Asks the server to send an SMS code.
import { postChecked } from '@/components/machine/postChecked';

import { type LoginAnswer, loginAnswer } from './loginAnswer';

export const sendCode = (phone: string, local: string, onSent: (login: LoginAnswer) => void) =>
  postChecked('login', { phone, local, type: 'phone' }, loginAnswer, (answer) =>
    onSent({ ...answer, phone, local }),
  );
