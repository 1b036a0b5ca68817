import { anyParams } from '@/utils/path';

import { zhPack } from './zh';

export interface LanguagePack {
  [name: string]: string | LanguagePack;
}

const PREFIX = /^lang\.(?=[\w.+-])/;
const PLACEHOLDER = /\{\{([^}]*)\}\}/g;

/**
 * Returns the text of a key such as "system.cancel", with `args` in its placeholders. If the language lacks the text,
 * the Chinese one is returned. A value that is not a key is a text already: it is returned unchanged if `strict` is
 * true, otherwise as "".
 */
export function lookUp(
  packs: Record<string, LanguagePack>,
  language: string,
  key: unknown,
  args?: unknown,
  strict: unknown = true,
): string {
  if (typeof key !== 'string') return '';

  const path = key.replace(PREFIX, '');
  const textIn = (source: unknown, place: string) => {
    const text = anyParams<unknown>(source, place, null);
    return path.includes('.') && typeof text === 'string' ? text : null;
  };
  const found =
    textIn(packs, `${language}.${path}`) ?? textIn(packs, `zh.${path}`) ?? textIn(zhPack, path);
  if (found === null) return strict === true ? key : '';

  const given: unknown[] = Array.isArray(args) ? args : [];
  let used = 0;
  return found.replace(PLACEHOLDER, (_, name: string) => String(given[used++] ?? name));
}
