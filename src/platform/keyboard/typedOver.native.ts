import type { TextInputSelectionChangeEvent } from 'react-native';

let range = { start: Infinity, end: Infinity };

export const typedOver = () => range;

/** Each field passes its `onSelectionChange` events. */
export const noteSelection = ({ nativeEvent }: TextInputSelectionChangeEvent) => {
  range = nativeEvent.selection;
};
