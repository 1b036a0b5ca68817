// Who talks in a conversation. There is one record of it: each history answer renews it, and so does the user who chooses
// another assistant. The card above the conversation and the rows of this visit take names and faces from there.
import { read, type Told } from '@/utils/shape';

const aiHuman = {
  ai_user_id: '',
  imgsrc: '',
  /** Address of a short video; "" when there is none. */
  video: '',
  title: '',
  tag: [''],
  content: '',
} as const;

export type AiHuman = Told<typeof aiHuman>;

export const speakers = {
  user_headimg: '',
  user_name: '',
  system_headimg: '',
  system_name: '',
  /** Whom the user may talk to on the first tab. */
  humanListArray: [aiHuman],
  /** Who answers there now. */
  DefaultArray: [aiHuman],
} as const;

export type Speakers = Told<typeof speakers>;

/** Stands there until the server has told who answers. */
const UNKNOWN = read({}, aiHuman);

export const personaOf = ({ DefaultArray }: Speakers) => DefaultArray[0] ?? UNKNOWN;

export const withPersona = (before: Speakers, persona = UNKNOWN): Speakers => ({
  ...before,
  system_headimg: persona.imgsrc,
  system_name: persona.title,
  DefaultArray: [persona],
});
