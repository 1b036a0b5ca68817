import { render, screen } from '@testing-library/react-native';
import { PixelRatio, type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

import { isAndroid } from '../system/device';
import { capture } from './capture';
import { CapturedView } from './CapturedView';
import { Picture } from './Picture';

jest.mock('react-native-view-shot', () => ({ captureRef: jest.fn(async () => '/shot') }));

/** The library's component for each picture, by its address. */
const viewsOf = (uris: string[]) =>
  uris.map((uri) => screen.UNSAFE_getAllByProps({ testID: uri }).at(-1)!.type);

test('photos in a CapturedView use a component that Android can capture', () => {
  const uris = ['https://shop/tea.jpg', 'https://shop/tea.svg?s=300'];
  const pictures = uris.map((uri) => <Picture key={uri} testID={uri} source={{ uri }} />);
  const { rerender } = render(<>{pictures}</>);
  const [plain] = viewsOf(uris);
  expect(viewsOf(uris)).toEqual([plain, plain]);
  rerender(<CapturedView>{pictures}</CapturedView>);
  expect(viewsOf(uris)).toEqual([isAndroid ? 'Image' : plain, plain]);
});

test('a small picture has the size of its view', async () => {
  const view = { measure: (report: (...box: number[]) => void) => report(0, 0, 390, 300.4) };
  await capture(view as unknown as View, { isSmall: true });
  const { width, height, format } = jest.mocked(captureRef).mock.calls[0]![1]!;
  const pixels = isAndroid ? 1 : PixelRatio.get();
  expect([width! * pixels, height! * pixels, format]).toEqual([390, 300, 'jpg']);
});

test('the picture contains the latest changes of the screen', async () => {
  let endFrame = () => {};
  jest.spyOn(global, 'requestAnimationFrame').mockImplementationOnce((callback) => {
    endFrame = () => callback(0);
    return 1;
  });
  jest.mocked(captureRef).mockClear();
  const picture = capture({} as View);
  // All steps that need no frame have run.
  await new Promise(setImmediate);
  expect(captureRef).not.toHaveBeenCalled();
  endFrame();
  expect(await picture).toContain('/shot');
});
