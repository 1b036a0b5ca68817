// Reads values of unknown shape that arrive from the server, a store or another screen.
import { getType } from './record';

/** The value at a dotted path such as "data.0.name"; the fallback if it is missing, null or listed in `invalid`. */
export function anyParams<T>(
  source: unknown,
  path: string,
  fallback: T,
  invalid: readonly unknown[] = [],
  // With `NoInfer` the fallback 0 has the type number, not the literal type 0.
): NoInfer<T> {
  let value = source;
  for (const name of path === '' ? [] : path.split('.')) {
    if (typeof value !== 'object' || value === null || !Object.hasOwn(value, name)) return fallback;
    value = (value as Record<string, unknown>)[name];
  }
  return value === undefined || value === null || invalid.includes(value) ? fallback : (value as T);
}

/** A member and its default. If the member has another name in the source, both names are given. */
export type ParseField = readonly [
  name: string | readonly [result: string, source: string],
  fallback: unknown,
];

/**
 * Builds a record from the one at a path. The members of the source replace those of the template, the fields replace
 * both, and the extra members replace all. Without a template only the fields are read from the source.
 */
export function getParse<T extends object = Record<string, unknown>, Extra extends object = object>(
  [source, path, template]: readonly [source: unknown, path: string, template?: T],
  fields: readonly ParseField[] = [],
  extra?: Extra,
): T & Extra {
  const found = anyParams<unknown>(source, path, {});
  const held = template && getType(found) === 'object' ? Object.entries(found as object) : [];
  return {
    ...template,
    ...Object.fromEntries(held.filter(([, value]) => value !== undefined && value !== null)),
    ...Object.fromEntries(
      fields.map(([name, fallback]) => {
        const [result, member] = typeof name === 'string' ? [name, name] : name;
        return [result, anyParams<unknown>(found, member, fallback)];
      }),
    ),
    ...extra,
  } as T & Extra;
}
