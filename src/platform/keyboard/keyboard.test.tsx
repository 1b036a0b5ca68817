import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Keyboard, Text } from 'react-native';

import { SafeAreaProvider, useSafeAreaInsets } from '../layout/safeArea';
import { overlay, toast } from '../overlay/layers';
import { useKeyboardHeight } from './useKeyboardHeight';

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 40, right: 0, bottom: 48, left: 0 },
};

function Height() {
  useSafeAreaInsets();
  return <Text>{useKeyboardHeight()}</Text>;
}

test("the keyboard's height includes the navigation bar", () => {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Height />
    </SafeAreaProvider>,
  );
  const emit = (event: string, height: number) =>
    act(() => DeviceEventEmitter.emit(event, { endCoordinates: { height } }));
  emit('keyboardDidShow', 252);
  expect(screen.getByText('300')).toBeTruthy();
  emit('keyboardDidHide', 0);
  expect(screen.getByText('0')).toBeTruthy();
});

test('a view that covers the page closes the keyboard, a message does not', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  toast.show('已保存');
  overlay.show({ kind: 'view', level: 'message', content: null });
  expect(dismiss).not.toHaveBeenCalled();
  overlay.show({ kind: 'popup', content: null });
  expect(dismiss).toHaveBeenCalledTimes(1);
});
