// The local accounts of this device: each has an address and a keystore text.
import { md5 } from '@/platform/digests/digest';

import { AuthLib } from '../session/AuthLib';
import { ownedByUser } from '../session/ownership';
import { DbStore } from './DbStore';

const SECRET = 'keystore';

const accountDefaults = { name: '', address: '', tips: '', keystore: '', money: '0.000000' };

/** Built when it is first asked for, since its keys carry the device's id. */
let store: DbStore | null = null;
ownedByUser({ reset: () => (store = null) });

const accounts = () =>
  (store ??= new DbStore(
    `${GOD.device}-keystore`,
    `${GOD.device}-key-order`,
    ['address', SECRET],
    accountDefaults,
  ));

export const ChainStore = {
  init: () => accounts().init(),
  get: (key: string) => accounts().get(key),
  set: (key: string, fields: Record<string, unknown>) => accounts().set(key, fields),
  list: () => accounts().list(),
  remove: (key: string) => accounts().remove(key),
  clean: () => accounts().clean(),

  /** Makes the account the signed-in one. */
  async switch(key: string) {
    const account = accounts().get(key);
    const address = account && String(account.address ?? '');
    if (!address) return false;
    Object.assign(GOD.userinfo, { session_id: address, username: address });
    await AuthLib.login(address, address);
    return true;
  },

  /** The login record follows the signed-in account, but never learns its secret. */
  async update(key: string, field: string, value: unknown) {
    const isStored = await accounts().update(key, field, value);
    const account = accounts().get(key);
    const isSignedIn = account && account.address === GOD.userinfo.username;
    if (isStored && isSignedIn && field !== SECRET) await AuthLib.update({ [field]: value });
  },

  encryptKey(key: string) {
    const account = accounts().get(key);
    return md5(md5(key + String((account && account[SECRET]) || '')));
  },
};
