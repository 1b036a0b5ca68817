// Serves the app: the exported one, or the one of Expo's dev server.
import { readFileSync, statSync } from 'node:fs';
import { type IncomingMessage, request as ask, type ServerResponse } from 'node:http';
import { connect } from 'node:net';
import { extname, join, resolve, sep } from 'node:path';
import { type Duplex, pipeline } from 'node:stream';
import { gzipSync } from 'node:zlib';

import { Reply } from './protocol';
import { pathOf } from './request';
import { send } from './send';

export interface Web {
  answer(request: IncomingMessage, response: ServerResponse): void;
  upgrade?(request: IncomingMessage, stream: Duplex, head: Buffer): void;
}

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.m4a': 'audio/mp4',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.wav': 'audio/wav',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};
const IS_COMPRESSIBLE = /^text|json|svg|wasm|ttf/;
const HAS_DIGEST = /[.-][\da-f]{32}\.\w+$/;

/** Every path opens the app, but a missing file gets 404: the browser can't use a page instead of a script. */
export function exportedApp(folder: string): Web {
  const root = resolve(folder);
  const packed = new Map<string, { time: number; bytes: Buffer }>();

  function find(path: string) {
    const file = join(root, path);
    const found = file.startsWith(root + sep) && statSync(file, { throwIfNoEntry: false });
    return found && found.isFile() ? { file, time: found.mtimeMs } : null;
  }

  function pack(file: string, time: number) {
    const known = packed.get(file);
    if (known?.time === time) return known.bytes;
    const bytes = gzipSync(readFileSync(file));
    packed.set(file, { time, bytes });
    return bytes;
  }

  return {
    answer(request, response) {
      const path = decodeURIComponent(pathOf(request));
      const found =
        find(path) ?? (extname(path) ? null : (find(`${path}/index.html`) ?? find('index.html')));
      if (!found) return send(response, new Reply('', 'text/plain', 404));
      const { file, time } = found;
      const type = TYPES[extname(file)] ?? 'application/octet-stream';
      const isPacked =
        IS_COMPRESSIBLE.test(type) && /\bgzip\b/.test(String(request.headers['accept-encoding']));
      const body = isPacked ? pack(file, time) : readFileSync(file);
      const reply = new Reply(body, type, 200, {
        'Cache-Control': HAS_DIGEST.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
        ...(isPacked && { 'Content-Encoding': 'gzip' }),
      });
      send(response, reply);
    },
  };
}

const WAITING = `<!doctype html><meta charset="utf-8"><meta http-equiv="refresh" content="1">
<p style="font: 16px sans-serif; text-align: center; margin-top: 40vh">正在启动…</p>`;

/** Passes on all requests, and the websocket by which Expo reloads changed code. */
export function devServer(address: string): Web {
  const { hostname, port } = new URL(address);
  return {
    answer(request, response) {
      const { method, url: path, headers } = request;
      const onward = ask({ hostname, port, method, path, headers }, (answer) => {
        response.writeHead(answer.statusCode!, answer.headers);
        pipeline(answer, response, () => {});
      });
      onward.on('error', () => {
        if (response.headersSent) response.destroy();
        else send(response, new Reply(WAITING, 'text/html; charset=utf-8', 503));
      });
      response.on('close', () => onward.destroy());
      request.pipe(onward);
    },
    upgrade(request, stream, head) {
      const { method, url, rawHeaders } = request;
      const onward = connect(Number(port), hostname, () => {
        const lines = [`${method} ${url} HTTP/1.1`];
        for (let i = 0; i < rawHeaders.length; i += 2) {
          lines.push(`${rawHeaders[i]}: ${rawHeaders[i + 1]}`);
        }
        onward.write(`${lines.join('\r\n')}\r\n\r\n`);
        onward.write(head);
        pipeline(stream, onward, stream, () => {});
      });
      onward.on('error', () => stream.destroy());
      stream.on('error', () => onward.destroy());
    },
  };
}
