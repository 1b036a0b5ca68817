type Missing = null | undefined;

/** Like `typeof`, with names of their own for null, arrays, dates and regular expressions. */
export function getType(value: unknown) {
  if (value === null) return 'null';
  if (Array.isArray(value)) return 'array';
  if (value instanceof RegExp) return 'RegExp';
  if (value instanceof Date) return 'date';
  return typeof value;
}

const definedMembers = (record: object | Missing) =>
  Object.fromEntries(Object.entries(record ?? {}).filter(([, value]) => value !== undefined));

/** Later records win. Undefined members are ignored; null replaces the earlier value. */
export const mergeProps = <T extends object>(first: T, ...later: (Partial<T> | Missing)[]): T =>
  later.reduce<T>((merged, record) => ({ ...merged, ...definedMembers(record) }), { ...first });

function isPlainRecord(value: unknown): value is Record<string, unknown> {
  if (typeof value !== 'object' || value === null) return false;
  const prototype: unknown = Object.getPrototypeOf(value);
  return prototype === null || Object.getPrototypeOf(prototype) === null;
}

/** Like `mergeProps`, but nested plain records are merged as well. Lists are replaced. */
export function deepMerge(...records: (object | Missing)[]): Record<string, unknown> {
  const merged: Record<string, unknown> = {};
  for (const record of records) {
    for (const [name, value] of Object.entries(record ?? {})) {
      if (value === undefined || name === '__proto__') continue;
      const earlier = merged[name];
      merged[name] = isPlainRecord(value)
        ? deepMerge(isPlainRecord(earlier) ? earlier : null, value)
        : value;
    }
  }
  return merged;
}
