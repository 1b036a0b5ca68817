// Bank cards and banks as the server sends them.
import type { Told } from '@/utils/shape';

/** Type of a credit card; anything else is a debit card. */
export const CREDIT = 'C';

/** A card for withdrawals. */
const withdrawalCard = {
  number: '',
  card_name: '',
  card_no: '',
  card_dc_type: '',
  imgsrc: '',
  /** 1: the card is also used for payments. */
  is_quick_pay: 0,
} as const;

export type WithdrawalCard = Told<typeof withdrawalCard>;

export const withdrawalCardPage = { list: [withdrawalCard] } as const;

/** A card for payments. */
const quickPayCard = {
  order_id: '',
  card_name: '',
  card_id: '',
  dc_type: '',
  imgsrc: '',
} as const;

export type QuickPayCard = Told<typeof quickPayCard>;

export const quickPayCardPage = { list: [quickPayCard] } as const;

export const bankCatalogEntry = {
  name: '',
  number: '',
  icon: '',
  card_dc_type: '',
  /** Limits for one payment and for one day, in yuan. */
  single: '',
  day: '',
} as const;

export type BankCatalogEntry = Told<typeof bankCatalogEntry>;

export const bankCatalog = {
  debitCard: [bankCatalogEntry],
  creditCard: [bankCatalogEntry],
} as const;

export type BankCatalog = Told<typeof bankCatalog>;

export const kindName = (type: string) => (type === CREDIT ? '信用卡' : '借记卡');
