// Puts the two fonts of the app where a page finds them, under the names that the styles use.
import { copyFileSync, mkdirSync } from 'node:fs';
import { join, resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');
const FONTS = {
  'figures.ttf': 'barlow/500Medium/Barlow_500Medium.ttf',
  'titles.ttf': 'zcool-qingke-huangyou/400Regular/ZCOOLQingKeHuangYou_400Regular.ttf',
};

mkdirSync(join(root, 'public/fonts'), { recursive: true });
for (const [name, source] of Object.entries(FONTS)) {
  copyFileSync(
    join(root, 'node_modules/@expo-google-fonts', source),
    join(root, 'public/fonts', name),
  );
}
