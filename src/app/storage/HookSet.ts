// A set in which each change creates a new `set`, so that React notices it; earlier sets stay unchanged.
export class HookSet<Value> {
  set: ReadonlySet<Value>;

  constructor(readonly initialValue: Iterable<Value> = []) {
    this.set = this.getInitValue();
  }

  getInitValue(): ReadonlySet<Value> {
    return new Set(this.initialValue);
  }

  has(value: Value) {
    return this.set.has(value);
  }

  add(value: Value) {
    if (!this.has(value)) this.set = new Set([...this.set, value]);
  }

  remove(value: Value) {
    if (this.has(value)) this.set = new Set([...this.set].filter((member) => member !== value));
  }

  reset() {
    this.set = this.getInitValue();
    return this.set;
  }
}
