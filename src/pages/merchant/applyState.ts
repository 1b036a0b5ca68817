// How far the user is on the way to a shop of their own, as the server tells it.
import type { Told } from '@/utils/shape';

export const applyState = {
  /** 1: applications are open. */
  createShop: -1,
  /** 0 nothing applied for, 1 approved, 2 returned; above that the two texts tell. */
  createShopState: -1,
  createShopStateTxt: '',
  createShopMsg: '',
  /** The same for a shop in a street. */
  createStore: -1,
  createStoreState: -1,
  createStoreStateTxt: '',
  createStoreMsg: '',
  createCompanyState: -1,
  bannerArray: [{ number: '' }],
} as const;

export type ApplyState = Told<typeof applyState>;
