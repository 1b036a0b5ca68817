export function anyParams<T>(source: unknown, path: string, fallback: T, invalid: readonly unknown[] = []): T {
  let value = source;
  for (const key of path === '' ? [] : path.split('.')) {
    if (typeof value !== 'object' || value === null || !Object.hasOwn(value, key)) return fallback;
    value = (value as Record<string, unknown>)[key];
  }
  return value === undefined || value === null || invalid.includes(value) ? fallback : (value as T);
}
