import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

import { forgive } from '../system/faults';

const REASON = 'call';
let isKept = false;

export function keepScreenOn(isOn: boolean) {
  if (isOn === isKept) return;
  isKept = isOn;
  const order = isOn ? activateKeepAwakeAsync : deactivateKeepAwake;
  order(REASON).catch(forgive('screen'));
}
