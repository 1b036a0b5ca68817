// Opens the call engine for an app id. Each engine is loaded when it is first needed.
import type { CallEngine } from './callTypes';
import { callPictures } from './pictures';

/** The sandbox uses the address of its call server as the app id. */
const IS_SANDBOX = /^wss?:/;

export async function openCalls(appId: string): Promise<CallEngine> {
  const engine = IS_SANDBOX.test(appId)
    ? new (await import('./SandboxCalls')).SandboxCalls(appId)
    : new (await import('./HostedCalls')).HostedCalls(appId);
  callPictures.source = engine;
  return engine;
}
