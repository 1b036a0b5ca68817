/** A phone has one app and one store, so nobody else changes what this one is about. */
export function restart() {}
