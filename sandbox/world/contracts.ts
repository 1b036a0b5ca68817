// The contracts that users need to collect payments. An application is reviewed for 20 seconds. The first one is returned
// for a correction. The second one asks the user to confirm the identity; the contract is in force 20 seconds later.
import { ContractState } from '../../src/pages/merchant/contract/payContractStatus';
import type { ContractDraft } from '../../src/pages/merchant/contract/contractRecord';
import { Refusal } from '../server/protocol';
import { getOrCreate, worldPart } from '../server/world';
import type { User } from './users';

export type Draft = Partial<Record<keyof ContractDraft, string>>;

interface Contract {
  draft: Draft;
  state: number;
  /** How often the user has submitted the application. */
  round: number;
  /** The start of the current state, in ms since 1970. */
  since: number;
}

/** In ms. */
const WAIT = 20_000;

const contracts = worldPart(() => new Map<string, Contract>());

/** The state that follows after the waiting time, or the same state. */
function nextState({ state, round }: Contract) {
  const { returned, checking, authorising, inForce } = ContractState;
  if (state === checking) return round === 1 ? returned : authorising;
  return state === authorising ? inForce : state;
}

export function contractOf({ id, phone }: User): Contract {
  const contract = getOrCreate(contracts(), id, () => ({
    draft: { mobile_no: phone },
    state: ContractState.none,
    round: 0,
    since: 0,
  }));
  const next = nextState(contract);
  if (next !== contract.state && Date.now() - contract.since >= WAIT) {
    Object.assign(contract, { state: next, since: Date.now() });
  }
  return contract;
}

/** Ends the current waiting time of all contracts. For tests. */
export function endWaits() {
  for (const contract of contracts().values()) contract.since = 0;
}

/** Puts the user's contract into force. For tests. */
export function signFor(user: User) {
  contractOf(user).state = ContractState.inForce;
}

export const mayCollect = (user: User) => contractOf(user).state === ContractState.inForce;

type Rule = [member: keyof ContractDraft, rule: RegExp, refusal: string];

const PHONE = /^1\d{10}$/;
const PERSON: Rule[] = [
  ['cert_no', /^\d{17}[\dX]$/i, '证件号码不正确，请核对后重试'],
  ['mobile_no', PHONE, '手机号码不正确，请核对后重试'],
  ['contact_email', /^\S+@\S+\.\S+$/, '联系邮箱不正确，请核对后重试'],
];
const CARD: Rule[] = [
  ['card_no', /^\d{15,19}$/, '银行账户号不正确，请核对后重试'],
  ['mp', PHONE, '结算人手机号不正确，请核对后重试'],
];

export function saveDraft(user: User, draft: Draft, isSubmission: boolean) {
  const contract = contractOf(user);
  if (contract.state >= ContractState.checking) throw new Refusal('申请已提交，请勿重复操作');
  for (const [member, rule, refusal] of isSubmission ? [...PERSON, ...CARD] : PERSON) {
    if (!rule.test(draft[member] ?? '')) throw new Refusal(refusal);
  }
  contract.draft = draft;
  if (!isSubmission) return;
  const round = contract.round + 1;
  Object.assign(contract, { round, state: ContractState.checking, since: Date.now() });
}
