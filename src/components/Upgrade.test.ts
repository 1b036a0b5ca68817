import '@/app/GOD';
import { settings } from '@/platform/settings';
import { downloadPackage } from '@/platform/system/appPackage';

import { Upgrade } from './Upgrade';

jest.mock('@/platform/system/appPackage', () => ({
  downloadPackage: jest.fn(async () => 'package'),
  installPackage: async () => {},
}));

test('in an app with a secure server, an update with a plain address is downloaded over https', async () => {
  settings.apiHost = 'https://own.example';
  for (const host of ['47.1.2.3', 'cdn.example']) {
    Upgrade.info = { ...Upgrade.info, android: `http://${host}/app.apk` };
    await Upgrade.download();
  }
  const addresses = jest.mocked(downloadPackage).mock.calls.map(([{ url }]) => url);
  expect(addresses).toEqual(['https://cdn.example/app.apk']);
});
