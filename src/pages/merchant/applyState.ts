// How far the user is on the way to a shop of their own, as the server tells it.
import { asItCame, type Told } from '@/utils/shape';

import type { ShopKind } from './shopProfile';

export const applyState = {
  /** 1: applications are open. */
  createShop: -1,
  /** 0 nothing applied for, 1 approved, 2 returned; above that the two texts tell. */
  createShopState: -1,
  createShopStateTxt: '',
  createShopMsg: '',
  /** The same for a shop in a street. */
  createStore: -1,
  /** Here a text "0" says that there is something. */
  createStoreState: asItCame,
  createStoreStateTxt: '',
  createStoreMsg: '',
  createCompanyState: -1,
  bannerArray: [{ number: '' }],
} as const;

export type ApplyState = Told<typeof applyState>;

export const APPROVED = 1;
export const RETURNED = 2;

/** What the server tells of one kind of shop. */
export const stateOf = (told: ApplyState, kind: ShopKind) =>
  kind === 'shop'
    ? {
        isOffered: told.createShop === 1,
        state: told.createShopState,
        title: told.createShopStateTxt,
        text: told.createShopMsg,
      }
    : {
        isOffered: told.createStore === 1,
        state: Number(told.createStoreState ?? -1),
        title: told.createStoreStateTxt,
        text: told.createStoreMsg,
      };

/** Whoever has applied for one kind can't apply for another. */
export const mayApply = ({ createCompanyState, createShopState, createStoreState }: ApplyState) =>
  createCompanyState === 0 && createShopState === 0 && createStoreState === 0;
