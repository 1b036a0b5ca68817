// Records by key on the device, in the order in which they were first stored.
import { Db } from './Db';

type RecordFields = Record<string, unknown>;

const isMissing = (value: unknown) => value === null || value === undefined;

export class DbStore {
  private data: Record<string, RecordFields> = {};
  private order: string[] = [];
  /** Writes wait until the stored records have loaded: loading replaces `data`, and with it all earlier changes. */
  private loading: Promise<Record<string, RecordFields>> | null = null;

  constructor(
    readonly store_key: string,
    readonly order_key: string,
    readonly require_key: readonly string[] = [],
    readonly base: RecordFields = {},
  ) {}

  init() {
    this.loading = this.load();
    return this.loading;
  }

  private async load() {
    this.data = (await Db.getUsable<typeof this.data>(this.store_key)) ?? {};
    this.order = (await Db.getUsable<string[]>(this.order_key)) ?? [];
    return this.data;
  }

  get(key: string): RecordFields | false {
    return (Object.hasOwn(this.data, key) && this.data[key]) || false;
  }

  /** Returns false, and stores nothing, if the record lacks a required field. */
  async set(key: string, fields: RecordFields) {
    await (this.loading ?? this.init());
    const record = { ...(this.get(key) || {}), ...fields };
    if (!this.isRequire(record, ['', null, undefined])) return false;
    this.data[key] = record;
    if (!this.order.includes(key)) {
      this.order.push(key);
      await Db.set(this.order_key, this.order);
    }
    await Db.update(this.store_key, { [key]: record });
    return true;
  }

  isRequire(record: RecordFields, emptyValues: readonly unknown[]) {
    if (JSON.stringify(record) === '{}') return false;
    return this.require_key.every((name) => {
      const value = record[name];
      return Boolean(value) && !emptyValues.includes(value);
    });
  }

  list(): (RecordFields & { _index: number })[] {
    return Object.entries(this.data)
      .filter(([, record]) => !isMissing(record) && this.isRequire(record, [null, undefined]))
      .map(([key, record], place) => {
        const position = this.order.indexOf(key);
        return { ...this.base, ...record, _index: position < 0 ? place : position };
      })
      .sort((one, other) => one._index - other._index);
  }

  async update(key: string, field: string, value: unknown) {
    return this.set(key, { [field]: value });
  }

  async remove(key: string) {
    await (this.loading ?? this.init());
    delete this.data[key];
    if (this.order.includes(key)) {
      this.order = this.order.filter((other) => other !== key);
      await Db.set(this.order_key, this.order);
    }
    await Db.set(this.store_key, this.data);
  }

  async clean() {
    this.data = {};
    this.order = [];
    await Db.rm(this.order_key);
    await Db.rm(this.store_key);
  }
}
