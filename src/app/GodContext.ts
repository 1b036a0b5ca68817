// The event hub, and the slots through which lower parts of the app reach the sign-in state and the chat service.
import type { Unsubscribe } from '@/platform/listeners';
import { appState } from '@/platform/system/appState';

import { createEmitter } from './emitter';

export interface NavigationEvents {
  addListener(
    name: 'focus' | 'blur' | 'beforeRemove',
    listener: (event: unknown) => void,
  ): Unsubscribe;
}

type Callback = () => unknown;

/** How any code changes the sign-in state. `Root` puts its own operations in. */
export interface RootOperations {
  dispatch(action: { type: 'SIGN_IN' | 'SIGN_OUT' | 'RESET' }): void;
  signIn(callback?: Callback): Promise<void>;
  signOut(callback?: Callback): Promise<void>;
  reset(callback?: Callback, refetch?: boolean): Promise<void>;
}

/** What the frame asks of the chat service. The chat module puts itself in. */
export interface Messaging {
  registerService(start?: boolean): Promise<boolean>;
  /** The user is here: makes up for a start that has failed, and for a login that the service has ended. */
  revive(): Promise<void>;
  unService(): Promise<boolean>;
}

const callOnly = async (callback?: Callback) => {
  await callback?.();
};

export class GodContext {
  static readonly emitter = createEmitter<{
    routeFocus: [event: unknown];
    routeBlur: [event: unknown];
    routeBeforeRemove: [event: unknown];
    /** True when the app comes back to the front. */
    appStateChange: [isBack: boolean];
  }>();

  static isRouteReg = false;

  static ContextRef: RootOperations = {
    dispatch() {},
    signIn: callOnly,
    signOut: callOnly,
    reset: callOnly,
  };

  static ChatRef: Messaging = {
    registerService: async () => false,
    revive: async () => {},
    unService: async () => false,
  };

  /** Only the first screen of a run is forwarded. */
  static regRouteEmitter(navigation: NavigationEvents) {
    if (GodContext.isRouteReg) return;
    GodContext.isRouteReg = true;
    const { emitter } = GodContext;
    navigation.addListener('focus', (event) => emitter.emit('routeFocus', event));
    navigation.addListener('blur', (event) => emitter.emit('routeBlur', event));
    navigation.addListener('beforeRemove', (event) => emitter.emit('routeBeforeRemove', event));

    appState.onChange((_state, isBack) => emitter.emit('appStateChange', isBack));
  }
}
