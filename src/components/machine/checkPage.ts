// The human-verification page: its address from the server, and what its messages mean.
import { ask } from '@/app/server/ask';
import { isWebAddress } from '@/platform/web/webPage';
import { parseJson } from '@/utils/json';
import { read } from '@/utils/shape';

/** What a passed check gives. Screens send these fields with the request that the check guards. */
export interface MachineCallbackOptions {
  SessionId: string;
  Token: string;
  Sig: string;
  machine_type: string;
}

export const MachineCallbackOptionsDefault: MachineCallbackOptions = {
  SessionId: '',
  Token: '',
  Sig: '',
  machine_type: '',
};

export interface CheckPage {
  robot_url: string;
  robot_type: string;
}

export interface PageMessage {
  type?: string;
  data?: unknown;
}

const PADDING = 50;
const NO_PAGE: CheckPage = { robot_url: '', robot_type: '' };

/** A page of this type passes with a token alone, and can go on after a refusal. */
export const CONTINUING_TYPE = 'nvc';

export const withParams = (address: string, params: Record<string, string | number>) =>
  address +
  (address.includes('?') ? '&' : '?') +
  Object.entries(params)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');

/** An empty address when there is none to be had; the user has been told why. */
export async function fetchCheckPage(): Promise<CheckPage> {
  const page = await ask(
    'machine_init',
    { device_id: GOD.device, device_ip: '' },
    { robot_url: '', robot_type: 'ic' },
    { loading: false },
  );
  if (!page || !isWebAddress(page.robot_url)) return NO_PAGE;
  const { robot_url, robot_type } = page;
  const dark = GOD.Theme.dark ? 1 : 0;
  return {
    robot_url: withParams(robot_url, { type: robot_type, dark, padding: PADDING }),
    robot_type,
  };
}

export function readPageMessage(text: string): PageMessage | null {
  const message = parseJson(text);
  return typeof message === 'object' ? message : null;
}

/** Null when the message is no pass. */
export function passOf(
  message: PageMessage | null,
  machine_type: string,
): MachineCallbackOptions | null {
  if (message?.type !== 'success') return null;
  const { token, sig, sessionId } = read(message.data, { token: '', sig: '', sessionId: '' });
  const isWhole = token !== '' && (machine_type === CONTINUING_TYPE || Boolean(sig && sessionId));
  return isWhole ? { SessionId: sessionId, Token: token, Sig: sig, machine_type } : null;
}
