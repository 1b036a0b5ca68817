import { anyParams } from '@/utils/path';

export interface LanguagePack {
  [name: string]: string | LanguagePack;
}

/** What a dotted key begins with; any other text is shown as it is. */
const DOTTED = /^[a-z_]\w*\.[\w.+-]/i;
const LANG_PREFIX = /^lang\.(?=[\w.+-])/;
const PLACEHOLDER = /\{\{([^}]*)\}\}/g;

/** The text of a key such as "system.cancel", in Chinese where the language lacks it. Arguments fill its placeholders. */
export function lookUp(
  packs: Record<string, LanguagePack>,
  language: string,
  key: unknown,
  args?: unknown,
  strict: unknown = true,
): string {
  if (typeof key !== 'string') return '';
  if (strict === true && !DOTTED.test(key)) return key;

  const path = key.replace(LANG_PREFIX, '');
  const textIn = (pack: string) => {
    const text = anyParams<unknown>(packs, `${pack}.${path}`, null);
    return typeof text === 'string' ? text : null;
  };
  const given: unknown[] = Array.isArray(args) ? args : [];
  let used = 0;
  return (textIn(language) ?? textIn('zh') ?? '').replace(PLACEHOLDER, (_, name: string) =>
    String(given[used++] ?? name),
  );
}
