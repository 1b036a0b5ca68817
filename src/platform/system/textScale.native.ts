import { type ComponentType, createElement } from 'react';
import type * as ReactNative from 'react-native';

/**
 * No text grows with the phone's font size unless its caller says so. React ignores default properties of a component, so
 * React Native's own exports are replaced, which serves other people's components too.
 */
export function keepTextSize() {
  // An import would give a copy of the exports.
  // eslint-disable-next-line @typescript-eslint/no-require-imports
  const kit = require('react-native') as typeof ReactNative;
  replace(kit, 'Text', withFixedSize(kit.Text));
  replace(kit, 'TextInput', withFixedSize(kit.TextInput));
  replace(kit.Animated, 'Text', kit.Animated.createAnimatedComponent(kit.Text));
}

function withFixedSize<Props extends object>(original: ComponentType<Props>) {
  const Fixed = (props: Props) => createElement(original, { allowFontScaling: false, ...props });
  return Object.assign(Fixed, original);
}

/** The exports are getters, and can't be assigned. */
function replace(target: object, name: string, value: unknown) {
  Object.defineProperty(target, name, { configurable: true, enumerable: true, get: () => value });
}
