// How far a user is on the way to the contract under which payments are collected.
import { asItCame, type Told } from '@/utils/shape';

export const payContractStatus = {
  /** 1: contracts may be signed. */
  createStore: -1,
  /** See `ContractState`. The contract is open only to who is told the number 0. */
  createStoreState: asItCame,
  createStoreStateTxt: '',
  createStoreMsg: '',
  /** Tell what the contract is for. */
  txt1: '',
  txt2: '',
  /** Picture of the code with which the user confirms who they are. */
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

/** Below 0 there is nothing to tell of it. */
export const stateOf = ({ createStoreState }: PayContractStatus) => Number(createStoreState ?? -1);
