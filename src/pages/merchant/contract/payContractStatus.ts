// The state of the user's contract for collecting payments.
import { asItCame, type Told } from '@/utils/shape';

export const payContractStatus = {
  /** 1: new contracts are accepted. */
  createStore: -1,
  /** See `ContractState`. Only the number 0 offers the contract, not the text "0". */
  createStoreState: asItCame,
  createStoreStateTxt: '',
  createStoreMsg: '',
  /** Title and text that explain the contract. */
  txt1: '',
  txt2: '',
  /** Picture of the code for the identity check in WeChat. */
  wechat_check_url: '',
  tips4: '',
  bannerArray: [{ number: '' }],
} as const;

export type PayContractStatus = Told<typeof payContractStatus>;

export const ContractState = {
  none: 0,
  returned: 1,
  checking: 2,
  authorising: 3,
  inForce: 4,
} as const;

/** Below 0: there is nothing to show. */
export const stateOf = ({ createStoreState }: PayContractStatus) => Number(createStoreState ?? -1);
