// The assistants whom the user may talk to on the first tab.
import { read, type Told } from '@/utils/shape';

export const aiHuman = {
  ai_user_id: '',
  imgsrc: '',
  /** Address of a short film; "" when there is none. */
  video: '',
  title: '',
  tag: [''],
  content: '',
} as const;

export type AiHuman = Told<typeof aiHuman>;

/** What a history answer tells of them. */
export function readPersonas(data: unknown) {
  const shape = [{ humanListArray: [aiHuman], DefaultArray: [aiHuman] }] as const;
  const [told] = read(data, shape);
  return { all: told?.humanListArray ?? [], current: told?.DefaultArray[0] ?? read({}, aiHuman) };
}
