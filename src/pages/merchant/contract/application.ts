// The application for a payment contract. The open steps work on this one, so that going back and forth loses nothing.
// It holds numbers of identity and bank cards: it leaves memory with the login, and is kept nowhere else.
import { ask } from '@/app/server/ask';
import { recordShows } from '@/app/server/lookUp';
import { sendOnce } from '@/app/server/sendOnce';
import { ownedByUser } from '@/app/session/ownership';
import { read } from '@/utils/shape';

import { FormState } from '../form/FormState';
import { ContractState, payContractStatus, stateOf } from './payContractStatus';
import {
  type ContractDraft,
  type ContractRecord,
  contractRecord,
  type DocumentName,
  DRAFT_NAMES,
} from './contractRecord';

/** How the server knows the steps. The last one hands the application in. */
export type SaveStep = 1 | 2 | typeof SUBMISSION;
export const SUBMISSION = 99;

class ContractApplication extends FormState<ContractRecord> {
  /** Those taken on this phone, where they can be shown. */
  pictures: Partial<Record<DocumentName, string>> = {};

  constructor() {
    super(read({}, contractRecord));
  }

  override begin(values: ContractRecord) {
    super.begin(values);
    this.pictures = {};
  }

  /** What the step before has handed on. */
  take(params: unknown) {
    this.values = read(params, { data: contractRecord }).data;
  }

  override set(part: Partial<ContractDraft>) {
    const { mp, mobile_no } = this.values;
    // The last step suggests the operator's number for the settlement, so a later correction applies to both.
    const isCorrected = part.mobile_no !== undefined && mp !== '' && mp === mobile_no;
    super.set({ ...(isCorrected && { mp: part.mobile_no }), ...part });
  }

  /** Fills in what the user need not save. */
  suggest(part: Partial<ContractDraft>) {
    this.set(part);
    this.saved = { ...this.saved, ...part };
  }

  async save(step: SaveStep) {
    const { values } = this;
    const draft = Object.fromEntries(DRAFT_NAMES.map((name) => [name, values[name]]));
    const fields = { ...draft, is_save: step };
    const answer =
      step === SUBMISSION
        ? await sendOnce('huifu_mer_join_save', fields, hasArrived)
        : await ask('huifu_mer_join_save', fields, {}, { tellsSuccess: true });
    if (answer) this.saved = values;
    return Boolean(answer);
  }

  reset() {
    this.begin(read({}, contractRecord));
  }
}

export const application = ownedByUser(new ContractApplication());

const hasArrived = () =>
  recordShows(
    'pay_set_init',
    {},
    payContractStatus,
    (status) => stateOf(status) >= ContractState.checking,
  );
