// A server of the action protocol for logic tests: each action answers as its test says.
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';

export interface ReceivedCall {
  action: string;
  fields: Record<string, string>;
}

type Reply = object | string | ((call: ReceivedCall, response: ServerResponse) => unknown);

export async function startActionServer() {
  const replies = new Map<string, Reply>();
  const calls: ReceivedCall[] = [];

  const server = createServer(async (request, response) => {
    const { searchParams, pathname } = new URL(request.url!, 'http://localhost');
    const action = searchParams.get('action') ?? pathname;
    const chunks: Buffer[] = [];
    for await (const chunk of request) chunks.push(chunk as Buffer);
    const type = request.headers['content-type'] ?? '';
    const form = type.startsWith('multipart/')
      ? await new Response(Buffer.concat(chunks), { headers: { 'Content-Type': type } }).formData()
      : new FormData();
    const parts = form as unknown as Iterable<[string, unknown]>;
    const fields = Object.fromEntries([...parts].map(([name, value]) => [name, String(value)]));
    const call = { action, fields };
    calls.push(call);

    const reply = replies.get(action) ?? { code: 5000, msg: '', data: [] };
    const body = typeof reply === 'function' ? await reply(call, response) : reply;
    if (response.writableEnded || response.destroyed) return;
    response.end(typeof body === 'string' ? body : JSON.stringify(body));
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));

  return {
    origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    calls,
    /** Actions posted so far, in order. */
    actions: () => calls.map(({ action }) => action),
    reply: (action: string, reply: Reply) => replies.set(action, reply),
    reset() {
      replies.clear();
      calls.length = 0;
    },
    close() {
      server.closeAllConnections();
      server.close();
    },
  };
}
