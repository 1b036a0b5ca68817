// Reduces the app's two fonts to the letters that the app uses, and writes them to the folders of the web and phone apps.
import { mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';

import subsetFont from 'subset-font';

const root = resolve(import.meta.dirname, '../..');
const BASIC = String.fromCharCode(...Array.from({ length: 95 }, (_, place) => 32 + place));

/** The files that contain all texts in the font for titles, also those that are passed to `PopRuleView`. */
const TITLED = [
  'src/components/prize',
  'src/pages/member/redpack',
  'src/pages/merchant/ContributionShopCenter.tsx',
  'src/pages/merchant/PhantomStockShopCenter.tsx',
];

function lettersIn(path) {
  if (!statSync(path).isDirectory()) return readFileSync(path, 'utf8');
  return readdirSync(path)
    .map((name) => lettersIn(join(path, name)))
    .join('');
}

const FONTS = {
  figures: { source: 'barlow/500Medium/Barlow_500Medium.ttf', letters: BASIC },
  titles: {
    // The other font is small: phones get it complete, in all weights.
    isOnPhones: true,
    source: 'zcool-qingke-huangyou/400Regular/ZCOOLQingKeHuangYou_400Regular.ttf',
    letters: BASIC + TITLED.map((path) => lettersIn(join(root, path))).join(''),
  },
};

for (const folder of ['public/fonts', 'src/assets/fonts']) {
  mkdirSync(join(root, folder), { recursive: true });
}
for (const [name, { source, letters, isOnPhones }] of Object.entries(FONTS)) {
  const whole = readFileSync(join(root, 'node_modules/@expo-google-fonts', source));
  const cut = (targetFormat) => subsetFont(whole, letters, { targetFormat });
  writeFileSync(join(root, `public/fonts/${name}.woff2`), await cut('woff2'));
  if (isOnPhones) writeFileSync(join(root, `src/assets/fonts/${name}.ttf`), await cut('sfnt'));
}
