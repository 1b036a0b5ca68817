import type { TextInputSelectionChangeEvent } from 'react-native';

let range = { start: Infinity, end: Infinity };

export const typedOver = () => range;

/** Every text field must use this as its `onSelectionChange`. */
export const noteSelection = ({ nativeEvent }: TextInputSelectionChangeEvent) => {
  range = nativeEvent.selection;
};
