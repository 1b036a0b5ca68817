// The object store for uploads. Writing needs a signature by the key pair, reading needs none.
import { createHash, createHmac } from 'node:crypto';

import { type Call, Reply } from './protocol';
import { pathOf } from './request';
import { worldPart } from './world';

export const BUCKET = 'orbelle-files';
export const KEY_PAIR = { id: 'sandbox-key', secret: 'sandbox-secret' };

/** In ms. */
const MOST_SKEW = 15 * 60_000;

/** By key; the key does not contain the bucket. */
export const objects = worldPart(() => new Map<string, { type: string; bytes: Buffer }>());

export const objectAddress = (key: string) => `/${BUCKET}/${key}`;

export function answerStore({ request, files }: Call): Reply {
  const resource = decodeURIComponent(pathOf(request));
  const key = resource.slice(BUCKET.length + 2);
  if (request.method !== 'PUT') {
    const object = objects().get(key);
    return object ? new Reply(object.bytes, object.type) : refuse(404, 'NoSuchKey');
  }

  const headers = request.headers as Record<string, string | undefined>;
  const date = headers['x-oss-date'] ?? headers.date ?? '';
  if (!(Math.abs(Date.parse(date) - Date.now()) < MOST_SKEW)) {
    const now = new Date().toISOString();
    return refuse(403, 'RequestTimeTooSkewed', `<ServerTime>${now}</ServerTime>`);
  }
  const own = Object.keys(headers)
    .filter((name) => name.startsWith('x-oss-'))
    .sort()
    .map((name) => `${name}:${headers[name]}`);
  const type = headers['content-type'] ?? '';
  const signed = ['PUT', headers['content-md5'] ?? '', type, date, ...own, resource].join('\n');
  const signature = createHmac('sha1', KEY_PAIR.secret).update(signed).digest('base64');
  if (headers.authorization !== `OSS ${KEY_PAIR.id}:${signature}`) {
    return refuse(403, 'SignatureDoesNotMatch');
  }

  const bytes = files[0]?.bytes ?? Buffer.alloc(0);
  objects().set(key, { type, bytes });
  const digest = createHash('md5').update(bytes).digest('hex').toUpperCase();
  return new Reply('', type, 200, { ETag: `"${digest}"` });
}

const refuse = (status: number, code: string, more = '') =>
  new Reply(`<Error><Code>${code}</Code>${more}</Error>`, 'application/xml', status);
