import { createListeners, type Unsubscribe } from '@/platform/listeners';

type EventMap<Events> = { [Name in keyof Events]: readonly unknown[] };
type Listener<Values> = Values extends readonly unknown[]
  ? (...values: [...Values]) => void
  : never;

/** Events by name, each with typed values. Listeners are called in the order in which they subscribed. */
export function createEmitter<Events extends EventMap<Events>>() {
  const all = new Map<keyof Events, ReturnType<typeof createListeners<unknown[]>>>();
  const of = (name: keyof Events) => {
    const listeners = all.get(name) ?? createListeners<unknown[]>();
    all.set(name, listeners);
    return listeners;
  };

  const on = <Name extends keyof Events>(
    name: Name,
    listener: Listener<Events[Name]>,
  ): Unsubscribe => of(name).add(listener as (...values: unknown[]) => void);

  return {
    on,
    emit<Name extends keyof Events>(name: Name, ...values: [...Events[Name]]) {
      of(name).emit(...values);
    },
  };
}
