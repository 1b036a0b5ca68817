const withoutNames = (piece: string, names: string[]): string => {
  const name = names.find((each) => piece.startsWith(each));
  return name ? withoutNames(piece.slice(name.length), names) : piece;
};

/** Removes the names of regions from the start of each piece of an address. */
export function excludeFilter(text: unknown, parts: readonly unknown[], separator = '-') {
  const names = parts
    .map((part) => String(part ?? ''))
    .filter(Boolean)
    .sort((a, b) => b.length - a.length);
  return String(text ?? '')
    .split(separator)
    .map((piece) => withoutNames(piece, names))
    .filter(Boolean)
    .join(separator);
}

/** Masks all but the first `start` and the last `end` characters. Shorter texts are returned unchanged. */
export function strHideReplace(text: unknown, start: number, end: number, mask = '****') {
  const full = String(text ?? '');
  if (full.length <= start + end) return full;
  return full.slice(0, start) + mask + full.slice(full.length - end);
}

/** The 11 digits of a mobile number. Copied numbers may contain blanks and the country code. */
export const mobileDigits = (text: string) =>
  text
    .replace(/\D/g, '')
    .replace(/^86(?=1\d{10}$)/, '')
    .slice(0, 11);

/** Ignores blanks around the texts, since the server may remove them. */
export const isSameText = (sent: string, stored: string) => sent.trim() === stored.trim();
