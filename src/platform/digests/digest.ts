// Digests and Base64 of UTF-8 texts.
import { md5Bytes } from './md5';

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

const toBytes = (text: string) => new TextEncoder().encode(text);

export const toHex = (bytes: Uint8Array) =>
  Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');

/** Needed because `btoa` can't encode Chinese. */
export function base64(data: string | Uint8Array) {
  const bytes = typeof data === 'string' ? toBytes(data) : data;
  let text = '';
  for (let i = 0; i < bytes.length; i += 3) {
    const group = (bytes[i]! << 16) | ((bytes[i + 1] ?? 0) << 8) | (bytes[i + 2] ?? 0);
    text += ALPHABET[group >> 18]! + ALPHABET[(group >> 12) & 63]!;
    text += i + 1 < bytes.length ? ALPHABET[(group >> 6) & 63] : '=';
    text += i + 2 < bytes.length ? ALPHABET[group & 63] : '=';
  }
  return text;
}

export const md5 = (text: string) => toHex(md5Bytes(toBytes(text)));
