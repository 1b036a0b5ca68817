// Opens the chat service that the app key stands for. Each is loaded when it is first needed.
import type { ChatClient, Emit } from './chatTypes';
import { forgive } from '../system/faults';

/** The sandbox hands out the address of its own chat service as the app key. */
const IS_SANDBOX = /^wss?:/;

let opened: { appKey: string; client: Promise<ChatClient> } | null = null;

/** One client at a time: the same key gives the same one, another key logs the old one out. */
export function openChat(appKey: string, emit: Emit): Promise<ChatClient> {
  if (opened?.appKey === appKey) return opened.client;
  const client = open(appKey, emit, opened?.client);
  const own = { appKey, client };
  opened = own;
  client.catch(() => {
    if (opened === own) opened = null;
  });
  return client;
}

async function open(appKey: string, emit: Emit, old?: Promise<ChatClient>) {
  await old?.then((client) => client.logout()).catch(forgive('chat logout'));
  if (IS_SANDBOX.test(appKey)) return (await import('./sandboxChat')).openSandboxChat(appKey, emit);
  return (await import('./hostedChat')).openHosted(appKey, emit);
}
