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

export const assistantPage = { resultData: [aiAssistant] } as const;
