export interface LanguagePack { [key: string]: string | LanguagePack }
export function lookUp(packs: Record<string, LanguagePack>, language: string, key: unknown, _args?: unknown, _strict?: unknown): string {
  let v: unknown = packs[language];
  const k = String(key ?? '');
  if (!/^[a-z]\w*\.\w/i.test(k)) return k;
  for (const p of k.replace('lang.', '').split('.')) v = (v as Record<string, unknown>)?.[p];
  return String(v ?? '');
}
