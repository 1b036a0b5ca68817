import type { IncomingMessage, ServerResponse } from 'node:http';

import { Answer, Reply, type Result } from './protocol';
import { BUCKET } from './store';

/** The world stores the addresses of the sandbox's pictures, videos, pages and files without the origin. */
const OWN_ADDRESS = new RegExp(`^/(picture|video|page|course|${BUCKET})/`);

export function toReply(result: Result, origin: string): Reply {
  if (result instanceof Reply) return result;
  if (typeof result === 'string') return new Reply(result, 'text/html; charset=utf-8');
  const { code, msg, data } = result as Answer;
  const body = result instanceof Answer ? { code, msg, data } : (result ?? null);
  const text = JSON.stringify(body, (_key, value: unknown) =>
    typeof value === 'string' && OWN_ADDRESS.test(value) ? origin + value : value,
  );
  return new Reply(text, 'application/json; charset=utf-8');
}

/** Supports ranges, which audio and video players request. */
export function send(response: ServerResponse, reply: Reply) {
  const { status, type, headers } = reply;
  const body = Buffer.from(reply.body);
  const wanted = /^bytes=(\d*)-(\d*)$/.exec(response.req.headers.range ?? '');
  const isWhole = !wanted || status !== 200 || 'Content-Encoding' in headers;
  const [from, to] = isWhole ? [0, body.length - 1] : rangeOf(wanted, body.length);
  if (!isWhole && from > to) {
    response.writeHead(416, { 'Content-Range': `bytes */${body.length}` }).end();
    return;
  }
  response.writeHead(isWhole ? status : 206, {
    'Content-Type': type,
    'Content-Length': to - from + 1,
    'Accept-Ranges': 'bytes',
    ...(!isWhole && { 'Content-Range': `bytes ${from}-${to}/${body.length}` }),
    ...headers,
  });
  response.end(body.subarray(from, to + 1));
}

function rangeOf([, first = '', last = '']: RegExpExecArray, size: number): [number, number] {
  if (!first) return [Math.max(size - Number(last), 0), size - 1];
  return [Number(first), last ? Math.min(Number(last), size - 1) : size - 1];
}

/** Allows requests from web pages with another origin. */
export function allowOthers({ headers }: IncomingMessage, response: ServerResponse) {
  response.setHeader('Access-Control-Allow-Origin', '*');
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT');
  response.setHeader(
    'Access-Control-Allow-Headers',
    headers['access-control-request-headers'] ?? '*',
  );
  response.setHeader('Access-Control-Expose-Headers', '*');
}

/**
 * Cuts the connection in the middle of an answer. The answer must have begun: otherwise a browser repeats the request by
 * itself.
 */
export function breakOff(response: ServerResponse) {
  response.writeHead(200, { 'Content-Length': 2 });
  response.write('{', () => response.destroy());
}
