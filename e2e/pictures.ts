// Pictures from the album.
import type { Page } from '@playwright/test';

/** One in each colour, as the browser itself makes them. */
export async function pictures(page: Page, colors: string[], width = 600, height = 400) {
  const texts = await page.evaluate(
    ([fills, size]) =>
      fills.map((fill) => {
        const canvas = Object.assign(document.createElement('canvas'), size);
        const context = canvas.getContext('2d')!;
        context.fillStyle = fill;
        context.fillRect(0, 0, size.width, size.height);
        return canvas.toDataURL('image/png').split(',')[1]!;
      }),
    [colors, { width, height }] as const,
  );
  return texts.map((text, index) => ({
    name: `${colors[index]}.png`,
    mimeType: 'image/png',
    buffer: Buffer.from(text, 'base64'),
  }));
}

/** Chooses them where the press asks for files. */
export async function choose(
  page: Page,
  press: () => Promise<unknown>,
  files: Awaited<ReturnType<typeof pictures>>,
) {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press()]);
  await chooser.setFiles(files);
}
