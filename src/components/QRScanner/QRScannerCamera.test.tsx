import '@/app/GOD';

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { PermissionsAndroid } from 'react-native';

import { QRScannerCamera } from './QRScannerCamera';

// This test needs neither sounds nor the album.
jest.mock('@/platform/sound/playEffect', () => ({ playEffect: async () => {} }));
jest.mock('../media/RNImagePicker', () => ({}));

test('an empty code does not end the scan, and only the first code with a text is reported', async () => {
  jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(true);
  const onRead = jest.fn();
  render(<QRScannerCamera onRead={onRead} onReadPhoto={() => {}} onClose={() => {}} />);
  await act(async () => {});
  const camera = screen.getByTestId('camera');
  for (const data of ['', 'first', 'second']) {
    fireEvent(camera, 'barcodeScanned', { nativeEvent: { data } });
  }
  expect(onRead.mock.calls).toEqual([['first']]);
});
