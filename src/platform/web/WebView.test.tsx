import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Dimensions, StyleSheet, TextInput, View } from 'react-native';

import { WebView } from './WebView';

jest.mock('react-native-webview', () => ({ WebView: 'Page' }));

test('a page shrinks above the keyboard that its own field has opened', async () => {
  const { height } = Dimensions.get('window');
  // The page is between a header and the system's bar.
  jest
    .spyOn(View.prototype, 'measureInWindow')
    .mockImplementation((take) => take(0, 80, 390, height - 80 - 48));
  render(<WebView uri="https://pay.example/" />);
  const room = () => StyleSheet.flatten(screen.root.props.style).paddingBottom;
  const emit = (event: string, keyboard: number) =>
    act(async () => DeviceEventEmitter.emit(event, { endCoordinates: { height: keyboard } }));
  await emit('keyboardDidShow', 300);
  expect(room()).toBe(252);
  await emit('keyboardDidHide', 0);
  expect(room()).toBe(0);

  // For a field of the app, the form around the page makes room.
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({} as never);
  await emit('keyboardDidShow', 300);
  expect(room()).toBe(0);
});
