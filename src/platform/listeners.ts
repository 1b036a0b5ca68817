// A set of functions that are called in the order in which they were added.
export type Unsubscribe = () => void;

export function createListeners<Values extends unknown[]>() {
  const listeners = new Set<(...values: Values) => void>();
  return {
    add(listener: (...values: Values) => void): Unsubscribe {
      const own = (...values: Values) => listener(...values);
      listeners.add(own);
      return () => listeners.delete(own);
    },
    emit(...values: Values) {
      for (const listener of [...listeners]) if (listeners.has(listener)) listener(...values);
    },
    get size() {
      return listeners.size;
    },
  };
}
