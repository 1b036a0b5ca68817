// A set that creates a new `set` at each change, so that React notices the change. Earlier sets stay unchanged.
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
