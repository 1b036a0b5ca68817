import type { InputHandle } from './Input';

export type FormCheck = [
  isFine: boolean,
  warning: string,
  field?: { readonly current: Pick<InputHandle, 'focus'> | null },
];

/** Warns about the first check that fails, and puts the user into its field. */
export function findFault(checks: readonly FormCheck[]) {
  const fault = checks.find(([isFine]) => !isFine);
  if (!fault) return false;
  const [, warning, field] = fault;
  field?.current?.focus();
  GOD.fn.msg(warning, 'warning');
  return true;
}
