import type { ScrollViewProps } from 'react-native';

export const dismissOnDrag = { keyboardDismissMode: 'on-drag' } as const satisfies ScrollViewProps;
