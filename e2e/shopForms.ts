// Fills in the fields of the shop forms that are not texts: photos and address.
import type { App } from './app';
import { picture } from './pictures';

export const photos = ({ page }: App) => page.getByRole('button', { name: /^图片\d$/ });

export async function addPhotos(app: App, ...colors: string[]) {
  await app.tap('添加图片');
  await app.choose(colors.map((color) => picture(color)));
}

export async function pickPlace(app: App, name: string) {
  await app.tap('请选择地区');
  await app.field('请输入地址').fill(name);
  await app.tap(name);
}
