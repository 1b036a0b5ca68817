// The state of the user's applications for a shop, as the server sends it.
import { asItCame, type Told } from '@/utils/shape';

import type { ShopKind } from './shopProfile';

export const applyState = {
  /** 1: new applications are accepted. */
  createShop: -1,
  /** 0: no application, 1: approved, 2: returned, above 2: see the two texts. */
  createShopState: -1,
  createShopStateTxt: '',
  createShopMsg: '',
  /** The same for a physical shop. */
  createStore: -1,
  /** Kept as sent: only the number 0 allows a new application, not the text "0". */
  createStoreState: asItCame,
  createStoreStateTxt: '',
  createStoreMsg: '',
  createCompanyState: -1,
  bannerArray: [{ number: '' }],
} as const;

export type ApplyState = Told<typeof applyState>;

export const APPROVED = 1;
export const RETURNED = 2;

/** The state of the application for one kind of shop. */
export const stateOf = (answer: ApplyState, kind: ShopKind) =>
  kind === 'shop'
    ? {
        isOffered: answer.createShop === 1,
        state: answer.createShopState,
        title: answer.createShopStateTxt,
        text: answer.createShopMsg,
      }
    : {
        isOffered: answer.createStore === 1,
        state: Number(answer.createStoreState ?? -1),
        title: answer.createStoreStateTxt,
        text: answer.createStoreMsg,
      };

/** After an application for one kind of shop, the user can't apply for another kind. */
export const mayApply = ({ createCompanyState, createShopState, createStoreState }: ApplyState) =>
  createCompanyState === 0 && createShopState === 0 && createStoreState === 0;
