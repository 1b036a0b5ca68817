// A map that creates a new `map` at each change, so that React notices the change. Earlier maps stay unchanged.
export type MapKey = string | number;

export class HookMap<Value, Key extends MapKey = string> {
  map: ReadonlyMap<Key, Value>;

  constructor(readonly initialValue: readonly (readonly [Key, Value])[] = []) {
    this.map = this.getInitValue();
  }

  getInitValue(): ReadonlyMap<Key, Value> {
    return new Map(this.initialValue);
  }

  get(key: Key) {
    return this.map.get(key);
  }

  set(key: Key, value: Value) {
    this.map = new Map(this.map).set(key, value);
  }

  setAll(pairs: Iterable<readonly [Key, Value]>) {
    this.map = new Map(pairs);
  }

  remove(key: Key) {
    const copy = new Map(this.map);
    copy.delete(key);
    this.map = copy;
  }

  reset() {
    this.map = this.getInitValue();
    return this.map;
  }
}
