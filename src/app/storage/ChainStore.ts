// The local accounts of this device: each has an address and a keystore text.
import { md5 } from '@/platform/digests/digest';

import { AuthLib } from '../session/AuthLib';
import { ownedByUser } from '../session/ownership';
import { DbStore } from './DbStore';

const SECRET = 'keystore';

const accountDefaults = { name: '', address: '', tips: '', keystore: '', money: '0.000000' };

/** Created at the first use, since its keys contain the device's id, which is unknown before the start. */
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

  /** Signs in with the account. */
  async switch(key: string) {
    const account = accounts().get(key);
    const address = account && String(account.address ?? '');
    if (!address) return false;
    Object.assign(GOD.userinfo, { session_id: address, username: address });
    await AuthLib.login(address, address);
    return true;
  },

  /** Stores a field. If the account is signed in, the login record gets the field too, except for the secret. */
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
