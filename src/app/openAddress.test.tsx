import '@/app/GOD';

import { Linking } from 'react-native';

import { openAddress } from './openAddress';

test('the server may open any other app, but no files of the phone', async () => {
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const showMessage = jest.spyOn(GOD.fn, 'msg');
  await openAddress('taxi://ride?to=home');
  expect(openUrl).toHaveBeenCalledWith('taxi://ride?to=home');
  expect(showMessage).not.toHaveBeenCalled();

  await openAddress('content://media/1');
  expect(openUrl).toHaveBeenCalledTimes(1);
  expect(showMessage).toHaveBeenCalledWith('打开失败，请稍后重试', 'info');
});
