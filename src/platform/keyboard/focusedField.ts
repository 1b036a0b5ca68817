import type { View } from 'react-native';

export function focusedField(): View | null {
  const focused = typeof document === 'undefined' ? null : document.activeElement;
  return focused && 'measureInWindow' in focused ? (focused as unknown as View) : null;
}
