// Names and pictures of the user and the assistants. They are updated with each loaded history, and when the user
// chooses another assistant.
import { read, type Told } from '@/utils/shape';

const aiHuman = {
  ai_user_id: '',
  imgsrc: '',
  /** Address of a short video; "" if there is none. */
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
  /** The assistants that the user can choose on the first tab. */
  humanListArray: [aiHuman],
  /** Contains only the current assistant of the first tab. */
  DefaultArray: [aiHuman],
} as const;

export type Speakers = Told<typeof speakers>;

/** Used until the current assistant has loaded. */
const UNKNOWN = read({}, aiHuman);

export const personaOf = ({ DefaultArray }: Speakers) => DefaultArray[0] ?? UNKNOWN;

export const withPersona = (before: Speakers, persona = UNKNOWN): Speakers => ({
  ...before,
  system_headimg: persona.imgsrc,
  system_name: persona.title,
  DefaultArray: [persona],
});
