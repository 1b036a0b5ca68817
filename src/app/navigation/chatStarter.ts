// Starts and stops the messaging service. Its code is fetched with the first start, once the first screen stands.
import { whenIdle } from '@/platform/system/whenIdle';

import type { Messaging } from '../GodContext';
import { withinLogin } from '../session/ownership';
import { whenFetched } from './lazyScreen';

let service: Promise<Messaging> | null = null;

/** Whoever asks first is served first: a revival finds the start that is under way. */
const load = () =>
  withinLogin(
    (service ??= whenIdle()
      .then(whenFetched)
      .then(whenIdle)
      .then(() => import('@/modules/rn-chat/starter'))
      .then(({ IMService }) => IMService)
      .catch((fault) => {
        service = null;
        throw fault;
      })),
  );

export const chatStarter: Messaging = {
  registerService: async (start) => (await load()).registerService(start),
  revive: async () => (await load()).revive(),
  unService: async () => (service ? (await service).unService() : false),
};
