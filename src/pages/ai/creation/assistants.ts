import { aiColumn } from '@/app/records';
import type { Told } from '@/utils/shape';

/** An assistant of the catalogue. */
export const aiAssistant = {
  uuid: '',
  nickname: '',
  ico: '',
  /** A short text under the name. */
  placeholder: '',
} as const;

export type AiAssistant = Told<typeof aiAssistant>;

export const columnPage = { GoodsTypeArray: [aiColumn] } as const;

export const assistantPage = { resultData: [aiAssistant] } as const;
