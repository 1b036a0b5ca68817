import { type ComponentType, createElement } from 'react';
import type * as ReactNative from 'react-native';

/**
 * Makes texts ignore the phone's font size unless they set `allowFontScaling`. React ignores the default props of
 * components, so React Native's exports are replaced. This also changes the texts in components of libraries.
 */
export function keepTextSize() {
  // An import would return a copy of the exports.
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

/** The exports are getters, so they can't be assigned. */
function replace(target: object, name: string, value: unknown) {
  Object.defineProperty(target, name, { configurable: true, enumerable: true, get: () => value });
}
