import '@/app/GOD';

import { Linking } from 'react-native';

import { openAddress } from './openAddress';

test('the server may lead to an app that this one has never heard of, but to nothing on the phone', async () => {
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const tell = jest.spyOn(GOD.fn, 'msg');
  await openAddress('taxi://ride?to=home');
  expect(openUrl).toHaveBeenCalledWith('taxi://ride?to=home');
  expect(tell).not.toHaveBeenCalled();

  await openAddress('content://media/1');
  expect(openUrl).toHaveBeenCalledTimes(1);
  expect(tell).toHaveBeenCalledWith('打开失败，请稍后重试', 'info');
});
