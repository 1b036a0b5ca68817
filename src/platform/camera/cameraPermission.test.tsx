import { render, waitFor } from '@testing-library/react-native';
import { launchCameraAsync } from 'expo-image-picker';

import { picturePicker } from '../pictures/picturePicker';
import { permissions } from '../system/permissions';
import { CameraView } from './CameraView';

jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  launchCameraAsync: jest.fn(),
}));
jest.mock('../pictures/album', () => ({}));

test('a refused camera permission is not requested again', async () => {
  jest.spyOn(permissions, 'state').mockResolvedValue('denied');
  const request = jest.spyOn(permissions, 'request');
  const onError = jest.fn();
  render(<CameraView onError={onError} />);
  await waitFor(() => expect(onError).toHaveBeenCalledTimes(1));
  expect(await picturePicker.fromCamera({})).toEqual({ didCancel: true });
  expect(launchCameraAsync).not.toHaveBeenCalled();
  expect(request).not.toHaveBeenCalled();
});
