// The application for a payment contract. All its steps share this object, so going back and forth loses nothing.
// It contains numbers of identity and bank cards, so it is never stored and is cleared at sign-out.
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

/** The server's numbers of the steps. The last one submits the application. */
export type SaveStep = 1 | 2 | typeof SUBMISSION;
export const SUBMISSION = 99;

class ContractApplication extends FormState<ContractRecord> {
  /** The pictures taken on this phone, as files that can be shown. */
  pictures: Partial<Record<DocumentName, string>> = {};

  constructor() {
    super(read({}, contractRecord));
  }

  override begin(values: ContractRecord) {
    super.begin(values);
    this.pictures = {};
  }

  /** Continues with the values that the previous step passes. */
  take(params: unknown) {
    this.values = read(params, { data: contractRecord }).data;
  }

  override set(part: Partial<ContractDraft>) {
    const { mp, mobile_no } = this.values;
    // The last step suggests the operator's phone number for the settlement too, so a later correction changes both
    // numbers.
    const isCorrected = part.mobile_no !== undefined && mp !== '' && mp === mobile_no;
    super.set({ ...(isCorrected && { mp: part.mobile_no }), ...part });
  }

  /** Fills in a value that does not count as an unsaved change. */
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
        : await ask('huifu_mer_join_save', fields, {}, { showsSuccess: true });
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
