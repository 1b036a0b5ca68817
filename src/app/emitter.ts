type Listener<Payload> = (payload: Payload) => void;

/** Events by name, each with one payload; listeners are called in the order in which they subscribed. */
export function createEmitter<Events extends object>() {
  const listeners = new Map<keyof Events, { call: Listener<never>; isOnce: boolean }[]>();
  const of = (name: keyof Events) => listeners.get(name) ?? [];

  const add = (name: keyof Events, call: Listener<never>, isOnce: boolean) => {
    listeners.set(name, [...of(name), { call, isOnce }]);
    return () => remove(name, call);
  };
  const remove = (name: keyof Events, call: Listener<never>) => {
    listeners.set(
      name,
      of(name).filter((listener) => listener.call !== call),
    );
  };

  return {
    on: <Name extends keyof Events>(name: Name, call: Listener<Events[Name]>) =>
      add(name, call, false),
    once: <Name extends keyof Events>(name: Name, call: Listener<Events[Name]>) =>
      add(name, call, true),
    off: <Name extends keyof Events>(name: Name, call: Listener<Events[Name]>) =>
      remove(name, call),
    emit<Name extends keyof Events>(name: Name, payload: Events[Name]) {
      for (const { call, isOnce } of of(name)) {
        if (isOnce) remove(name, call);
        (call as Listener<Events[Name]>)(payload);
      }
    },
  };
}
