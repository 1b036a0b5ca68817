import type { TextInputSelectionChangeEvent } from 'react-native';

let stretch = { start: Infinity, end: Infinity };

export const typedOver = () => stretch;

/** Each field tells it by `onSelectionChange`. */
export const noteSelection = ({ nativeEvent }: TextInputSelectionChangeEvent) => {
  stretch = nativeEvent.selection;
};
