import '@/app/GOD';

import { fireEvent, render, screen } from '@testing-library/react-native';

import { QRScannerCamera } from './QRScannerCamera';

// Neither sounds nor the album take part.
jest.mock('expo-audio', () => ({}));
jest.mock('../media/RNImagePicker', () => ({}));

test('an empty code does not end the scan, and only the first real one counts', () => {
  const onRead = jest.fn();
  render(<QRScannerCamera onRead={onRead} onReadPhoto={() => {}} onClose={() => {}} />);
  const camera = screen.getByTestId('camera');
  for (const data of ['', 'first', 'second']) {
    fireEvent(camera, 'barcodeScanned', { nativeEvent: { data } });
  }
  expect(onRead.mock.calls).toEqual([['first']]);
});
