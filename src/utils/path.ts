// Reads what the server, a store or another screen handed over, whatever shape it has.
import { getType } from './record';

/** The value at a dotted path such as "data.0.name". Missing, null and the listed values give the fallback. */
export function anyParams<T>(
  source: unknown,
  path: string,
  fallback: T,
  invalid: readonly unknown[] = [],
  // `NoInfer` makes the default 0 a number, not the literal 0.
): NoInfer<T> {
  let value = source;
  for (const name of path === '' ? [] : path.split('.')) {
    if (typeof value !== 'object' || value === null || !Object.hasOwn(value, name)) return fallback;
    value = (value as Record<string, unknown>)[name];
  }
  return value === undefined || value === null || invalid.includes(value) ? fallback : (value as T);
}

/** A member's name, or its name in the result and its name in the source, with its default. */
export type ParseField = readonly [
  name: string | readonly [result: string, source: string],
  fallback: unknown,
];

/**
 * A new record out of the one at a path: the template with all that the source holds over it, then the fields, then
 * the extra members. Without a template only the fields are taken.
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
