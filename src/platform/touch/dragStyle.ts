// For views that are dragged or held: the browser leaves their touches to the app and selects no text.
import type { ViewStyle } from 'react-native';

export const dragStyle = { touchAction: 'none', userSelect: 'none' } as ViewStyle;
