// The assistants whom the user may talk to on the first tab.
import { anyParams } from '@/utils/path';

export interface AiHuman {
  ai_user_id?: number | string;
  imgsrc?: string;
  /** Address of a short film; "" when there is none. */
  video?: string;
  title?: string;
  tag?: string[];
  content?: string;
}

/** What a history answer tells of them. */
export const readPersonas = (data: unknown) => ({
  all: anyParams<AiHuman[]>(data, '0.humanListArray', []),
  current: anyParams<AiHuman>(data, '0.DefaultArray.0', {}),
});
