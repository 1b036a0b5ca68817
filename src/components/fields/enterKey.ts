// The Enter key goes to the next field of a form. In the last field it does the same as the form's button.
import { createContext, useContext, useEffect, useRef } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

import { withinLogin } from '@/app/session/ownership';
import { placeOf } from '@/platform/layout/placeOf';

export class EnterKey {
  onSubmit: (() => void) | undefined;
  private readonly fields = new Set<TextInput>();

  add(field: TextInput) {
    this.fields.add(field);
    return () => void this.fields.delete(field);
  }

  async goOn(from: TextInput) {
    const fields = [...this.fields];
    const places = await withinLogin(Promise.all(fields.map(placeOf)));
    const tops = places.map(({ top }) => top);
    const own = tops[fields.indexOf(from)]!;
    const next = tops.indexOf(Math.min(...tops.filter((top) => top > own)));
    if (next < 0) this.onSubmit?.();
    else fields[next]!.focus();
  }
}

export const EnterKeyContext = createContext<EnterKey | null>(null);

/** Returns the props that an input needs for this Enter key. */
export function useEnterKey() {
  const enterKey = useContext(EnterKeyContext);
  const input = useRef<TextInput>(null);
  useEffect(() => enterKey?.add(input.current!), [enterKey]);

  const inputRef = (view: TextInput | null) => {
    input.current = view;
  };
  const inputProps: TextInputProps = enterKey
    ? { blurOnSubmit: false, onSubmitEditing: () => void enterKey.goOn(input.current!) }
    : {};
  return { inputRef, inputProps };
}
