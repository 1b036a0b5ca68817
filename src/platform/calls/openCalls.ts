// Opens the call engine that the app id stands for. Each is loaded when it is first needed.
import type { CallEngine } from './callTypes';
import { callPictures } from './pictures';

/** The sandbox hands out the address of its signalling as the app id. */
const IS_RELAY = /^wss?:/;

export async function openCalls(appId: string): Promise<CallEngine> {
  const engine = IS_RELAY.test(appId)
    ? new (await import('./RelayCalls')).RelayCalls(appId)
    : new (await import('./HostedCalls')).HostedCalls(appId);
  callPictures.source = engine;
  return engine;
}
