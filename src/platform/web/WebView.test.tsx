import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Dimensions, StyleSheet, TextInput, View } from 'react-native';

import { WebView } from './WebView';

jest.mock('react-native-webview', () => ({ WebView: 'Page' }));

test('a page gives way to the keyboard that it has opened', async () => {
  const { height } = Dimensions.get('window');
  // Between a header and the system's bar.
  jest
    .spyOn(View.prototype, 'measureInWindow')
    .mockImplementation((take) => take(0, 80, 390, height - 80 - 48));
  render(<WebView uri="https://pay.example/" />);
  const room = () => StyleSheet.flatten(screen.root.props.style).paddingBottom;
  const tell = (event: string, keyboard: number) =>
    act(async () => DeviceEventEmitter.emit(event, { endCoordinates: { height: keyboard } }));
  await tell('keyboardDidShow', 300);
  expect(room()).toBe(252);
  await tell('keyboardDidHide', 0);
  expect(room()).toBe(0);

  // The form around a small page makes room by itself.
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({} as never);
  await tell('keyboardDidShow', 300);
  expect(room()).toBe(0);
});
