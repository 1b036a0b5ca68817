import type { TextInput } from 'react-native';

/** In a field of several lines that already contains a text, a browser puts the caret at the start. */
export function caretToEnd(input: TextInput | null) {
  const field: unknown = input;
  if (!(field instanceof HTMLTextAreaElement)) return;
  const { length } = field.value;
  field.setSelectionRange(length, length);
}
