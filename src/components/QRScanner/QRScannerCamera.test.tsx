import '@/app/GOD';

import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { PermissionsAndroid } from 'react-native';

import { OverlayHost } from '@/platform/overlay/OverlayHost';

import { QRScanner } from './QRScanner';
import { QRScannerCamera } from './QRScannerCamera';

// These tests need neither sounds nor the album.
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

test('a code that the camera reads while the user closes the scanner is not reported', async () => {
  jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(true);
  const onRead = jest.fn();
  render(<OverlayHost ToastLook={() => null} />);
  const openCamera = async (isRepeatScan: boolean) => {
    await act(async () => void (await QRScanner.open(onRead, { isRepeatScan })));
    return screen.findByTestId('camera');
  };
  const read = (data: string) => fireEvent(camera, 'barcodeScanned', { nativeEvent: { data } });

  let camera = await openCamera(false);
  act(() => QRScanner.close(true));
  read('late');
  expect(onRead).not.toHaveBeenCalled();

  // With this option the closing scanner goes on after its first code.
  await waitFor(() => expect(screen.queryByTestId('camera')).toBeNull());
  camera = await openCamera(true);
  read('first');
  read('second');
  expect(onRead.mock.calls).toEqual([['first'], ['second']]);
});
