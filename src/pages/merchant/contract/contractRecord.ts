// The data of a payment contract, with the payment processor's names.
import type { Told } from '@/utils/shape';

/** Fields that no step shows are sent back unchanged. */
const contractDraft = {
  shop_type: 'store',
  cert_type: '00',
  cert_name: '',
  cert_no: '',
  cert_addr: '',
  mobile_no: '',
  contact_email: '',
  occupation: '',
  cert_front_pic: '',
  cert_back_pic: '',
  /** 1: the identity card does not expire. */
  cert_validity_type: 0,
  cert_begin_date: '',
  cert_end_date: '',
  short_name: '',
  store_prov_id: '',
  store_area_id: '',
  store_district_id: '',
  store_code_addr: '',
  store_detail_addr: '',
  /** Code of the industry. */
  mcc: '',
  store_header_pic: '',
  store_indoor_pic: '',
  store_cashier_desk_pic: '',
  settle_card_front_pic: '',
  settle_card_back_pic: '',
  card_name: '',
  card_no: '',
  card_prov_id: '',
  card_area_id: '',
  card_code_addr: '',
  bank_code: '',
  /** Phone number of the person who receives the money. */
  mp: '',
} as const;

/** Also contains the values of the pickers, and a hint for each step. */
export const contractRecord = {
  ...contractDraft,
  mccArray: [{ name: '', code: '' }],
  debitCard: [{ name: '', number: '' }],
  tips1: '',
  tips2: '',
  tips3: '',
} as const;

export type ContractDraft = Told<typeof contractDraft>;
export type ContractRecord = Told<typeof contractRecord>;

export type TextName = {
  [Name in keyof ContractDraft]: ContractDraft[Name] extends string ? Name : never;
}[keyof ContractDraft];

export const DRAFT_NAMES = Object.keys(contractDraft) as (keyof ContractDraft)[];

/** The pictures that the processor requires. The keys are the fields of the draft that contain their ids. */
export const DOCUMENTS = {
  cert_front_pic: { type: 'F40', name: '身份证头像面' },
  cert_back_pic: { type: 'F41', name: '身份证国徽面' },
  store_header_pic: { type: 'F22', name: '店铺门头照' },
  store_indoor_pic: { type: 'F24', name: '店铺内景照' },
  store_cashier_desk_pic: { type: 'F105', name: '店铺收银台照' },
  settle_card_front_pic: { type: 'F13', name: '银行卡正面' },
  settle_card_back_pic: { type: 'F14', name: '银行卡反面' },
} as const satisfies Partial<Record<keyof ContractDraft, { type: string; name: string }>>;

export type DocumentName = keyof typeof DOCUMENTS;
