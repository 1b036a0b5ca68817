// App-wide events, and the references through which lower layers reach the sign-in state and the chat service.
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

/** Changes the sign-in state. `Root` provides the functions. */
export interface RootOperations {
  dispatch(action: { type: 'SIGN_IN' | 'SIGN_OUT' | 'RESET' }): void;
  signIn(callback?: Callback): Promise<void>;
  signOut(callback?: Callback): Promise<void>;
  reset(callback?: Callback, refetch?: boolean): Promise<void>;
}

/** The chat service as the rest of the app uses it. `App` provides it. */
export interface Messaging {
  registerService(start?: boolean): Promise<boolean>;
  /** Called when the user opens a tab: repeats a failed start, and a login that the service has ended. */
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
    /** True when the app returns to the front. */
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

  /** Forwards the events of the first screen of a run only. */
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
