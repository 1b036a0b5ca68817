import type { FormPlace } from './FormSpot';

export type FormCheck = [
  isFine: boolean,
  warning: string,
  field?: { readonly current: FormPlace | null },
];

/** Warns about the first check that fails, and leads the user to its field. */
export function findFault(checks: readonly FormCheck[]) {
  const fault = checks.find(([isFine]) => !isFine);
  if (!fault) return false;
  const [, warning, field] = fault;
  field?.current?.focus();
  GOD.fn.msg(warning, 'warning');
  return true;
}
