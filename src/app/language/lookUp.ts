import { anyParams } from '@/utils/path';

import { zhPack } from './zh';

export interface LanguagePack {
  [name: string]: string | LanguagePack;
}

const PREFIX = /^lang\.(?=[\w.+-])/;
const PLACEHOLDER = /\{\{([^}]*)\}\}/g;

/**
 * The text of a key such as "system.cancel", in Chinese where the language lacks it: that of the packs, then the app's
 * own. Arguments fill its placeholders. Whatever is no key is a text already, the words of a person or of the server
 * among them, and is given back.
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
