import { type ComponentType, createElement } from 'react';
import * as ReactNative from 'react-native';

/**
 * No text grows with the phone's font size unless its caller says so. Default properties of a component
 * are ignored by React, so the kit's own exports are replaced, which serves other people's components too.
 */
export function keepTextSize() {
  const kit = ReactNative as unknown as Record<string, ComponentType<object>>;
  for (const name of ['Text', 'TextInput']) {
    const Original = kit[name]!;
    const Fixed = (props: object) =>
      createElement(Original, { allowFontScaling: false, ...props } as object);
    replace(kit, name, Object.assign(Fixed, Original));
  }
  replace(
    ReactNative.Animated as unknown as Record<string, unknown>,
    'Text',
    ReactNative.Animated.createAnimatedComponent(ReactNative.Text),
  );
}

function replace(target: Record<string, unknown>, name: string, value: unknown) {
  Object.defineProperty(target, name, { configurable: true, enumerable: true, get: () => value });
}
