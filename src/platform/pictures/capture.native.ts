import { PixelRatio, type View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

import { files } from '../files/files';
import { isIos } from '../system/device';
import { forgive } from '../system/faults';

export async function capture(view: View, { isSmall = false } = {}): Promise<string> {
  const options = isSmall
    ? { format: 'jpg' as const, quality: 0.5, ...(await sizeOf(view)) }
    : { format: 'png' as const, quality: 1 };
  await nextFrame();
  // On iPhones `captureRef` returns a path.
  return files.address(await captureRef(view, { ...options, result: 'tmpfile' }));
}

/** Waits until React Native has drawn the latest changes. Without the pause the picture would not show them. */
const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** The size for `captureRef`: in pixels of the picture on Android, in points of the screen on iPhones. */
const sizeOf = (view: View) =>
  new Promise<{ width: number; height: number }>((resolve) => {
    const unit = isIos ? PixelRatio.get() : 1;
    view.measure((_x, _y, width, height) =>
      resolve({ width: Math.round(width) / unit, height: Math.round(height) / unit }),
    );
  });

/** If the file can't be deleted, the system removes it later with other temporary files. */
export const release = (address: string) => {
  files.delete(address).catch(forgive('captured picture'));
};
