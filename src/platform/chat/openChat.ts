// Opens the chat service for an app key. Each service is loaded when it is first needed.
import type { ChatClient, ChatSettings, Emit } from './chatTypes';
import { forgive } from '../system/faults';

/** The sandbox uses the address of its own chat service as the app key. */
const IS_SANDBOX = /^wss?:/;

let opened: { appKey: string; client: Promise<ChatClient> } | null = null;

/**
 * There is one client at a time. The same key returns the same client, with its first settings; another key logs out the
 * old client.
 */
export function openChat(appKey: string, emit: Emit, settings?: ChatSettings): Promise<ChatClient> {
  if (opened?.appKey === appKey) return opened.client;
  const client = open(appKey, emit, settings, opened?.client);
  const own = { appKey, client };
  opened = own;
  client.catch(() => {
    if (opened === own) opened = null;
  });
  return client;
}

async function open(
  appKey: string,
  emit: Emit,
  settings?: ChatSettings,
  old?: Promise<ChatClient>,
) {
  await old?.then((client) => client.logout()).catch(forgive('chat logout'));
  if (IS_SANDBOX.test(appKey)) return (await import('./sandboxChat')).openSandboxChat(appKey, emit);
  return (await import('./hostedChat')).openHosted(appKey, emit, settings);
}
