// The scanner, with a browser whose camera shows a video of a QR code.
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { encodeQR } from 'qr';

import { expect, test } from './fixtures';

const TEXT = 'https://orbelle.example/?ID=100286';
const [WIDTH, HEIGHT, MODULE] = [640, 480, 8];

/** A raw video with a QR code in the middle of a bright frame. */
function filmOf(text: string) {
  const rows = encodeQR(text, 'raw', { ecc: 'medium', border: 2 });
  const [left, top] = [WIDTH, HEIGHT].map((side) => (side - rows.length * MODULE) >> 1) as [
    number,
    number,
  ];
  const light = Buffer.alloc(WIDTH * HEIGHT, 220);
  rows.forEach((row, y) =>
    row.forEach((isDark, x) => {
      for (let line = 0; isDark && line < MODULE; line++) {
        const start = (top + y * MODULE + line) * WIDTH + left + x * MODULE;
        light.fill(30, start, start + MODULE);
      }
    }),
  );
  const colors = Buffer.alloc((WIDTH * HEIGHT) / 2, 128);
  const head = `YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\n`;
  return Buffer.concat([Buffer.from(head), Buffer.from('FRAME\n'), light, colors]);
}

const film = join(mkdtempSync(join(tmpdir(), 'scanner-')), 'code.y4m');
test.use({
  launchOptions: async ({ launchOptions }, use) => {
    writeFileSync(film, filmOf(TEXT));
    const args = [...launchOptions.args!, `--use-file-for-fake-video-capture=${film}`];
    await use({ ...launchOptions, args });
  },
});

test('a scanned code closes the scanner and is reported once', async ({ app }) => {
  await app.open({ stage: 'camera' });
  await app.tap('扫码');
  await expect(app.log).toHaveText(`["read","${TEXT}"]["camera","${TEXT}"]`);
  await expect(app.page.getByTestId('scanner')).toHaveCount(0);
  await app.tap('扫条码');
  await expect(app.log).toHaveText(/(\["read".*){2}/);
});
