// Finds the action or the page that answers a request.
import { createHash } from 'node:crypto';
import type { IncomingMessage } from 'node:http';

import { settings } from '../../src/platform/settings';

import type { Features } from './features';
import {
  Answer,
  type Call,
  Refusal,
  Reply,
  type Result,
  toAnswer,
  type UserCall,
} from './protocol';
import { pathOf, queryOf } from './request';

export interface Service {
  /** The name that tests use for it. */
  name: string;
  isSigned: boolean;
  answer(call: Call): Promise<Result>;
}

const ACTIONS = '/api/api.php';
const UPLOADS = '/Asdwe23sdDfdsiuogfdf.php';

/** Uploads by form have no signature and no other common fields. */
const UNSIGNED = ['huifu_upload_file', 'upload_image_file'];

export function findService(features: Features, request: IncomingMessage): Service | null {
  const path = pathOf(request);
  if (path === ACTIONS) return actionService(features, queryOf(request).get('action') ?? '');
  if (path === UPLOADS) return actionService(features, 'upload_image_file');
  const { pages } = features;
  const known = Object.keys(pages).find(
    (page) => page === path || (page.endsWith('/') && path.startsWith(page)),
  );
  if (!known) return null;
  const name = request.method === 'GET' ? known : `${request.method} ${known}`;
  const answer = async (call: Call) => pages[known]!(call);
  return { name, isSigned: false, answer: (call) => answer(call).catch(refusePage) };
}

function actionService({ actions, guestActions }: Features, name: string): Service {
  async function carryOut(call: Call) {
    if (Object.hasOwn(guestActions, name)) return guestActions[name]!(call);
    if (!Object.hasOwn(actions, name)) throw new Refusal(`沙盒还没有接口 ${name}`);
    if (!call.user) throw new Refusal('登录失效', 4000);
    return actions[name]!(call as UserCall);
  }
  return {
    name,
    isSigned: !UNSIGNED.includes(name),
    answer: (call) =>
      carryOut(call).then(toAnswer, (error: unknown) => {
        if (!(error instanceof Refusal)) throw error;
        return new Answer([], error.message, error.code);
      }),
  };
}

function refusePage(error: unknown) {
  if (!(error instanceof Refusal)) throw error;
  return new Reply(error.message, 'text/plain; charset=utf-8', 400);
}

/** The signature is the MD5 digest of salt, action and time, followed by the time. */
export function hasSignature({ action, field }: Call) {
  const time = field('appkey').slice(32);
  const digest = createHash('md5')
    .update(settings.signSalt + action + time)
    .digest('hex');
  return field('appkey') === digest + time;
}
