// Makes a picture of a view that is on the screen.
import type { View } from 'react-native';

const PATIENCE = 5000;

/** Gives the address of a PNG; `release` frees it. */
export async function capture(view: View): Promise<string> {
  const { domToBlob } = await import('modern-screenshot');
  await document.fonts.ready;
  const blob = await domToBlob(view as unknown as HTMLElement, {
    scale: Math.max(2, devicePixelRatio),
    type: 'image/png',
    timeout: PATIENCE,
    // A view that was kept out of sight is wanted in full.
    style: { opacity: '1' },
  });
  return URL.createObjectURL(blob);
}

export const release = (address: string) => URL.revokeObjectURL(address);
