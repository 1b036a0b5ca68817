import type { FormPlace } from './FormSpot';

export type FormCheck = [
  isFine: boolean,
  warning: string,
  field?: { readonly current: FormPlace | null },
];

/** Shows the warning of the first failed check and focuses its field. Returns false if all checks pass. */
export function findFault(checks: readonly FormCheck[]) {
  const fault = checks.find(([isFine]) => !isFine);
  if (!fault) return false;
  const [, warning, field] = fault;
  field?.current?.focus();
  GOD.fn.msg(warning, 'warning');
  return true;
}
