export function mergeProps(...records: object[]): object {
  const out: Record<string, unknown> = {};
  for (const r of records) for (const [k, v] of Object.entries(r)) if (v !== undefined) out[k] = v;
  return out;
}
