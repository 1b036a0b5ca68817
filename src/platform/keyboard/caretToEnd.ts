import type { TextInput } from 'react-native';

/** A browser puts the caret before the text that a field of several lines begins with. */
export function caretToEnd(input: TextInput | null) {
  const field: unknown = input;
  if (!(field instanceof HTMLTextAreaElement)) return;
  const { length } = field.value;
  field.setSelectionRange(length, length);
}
