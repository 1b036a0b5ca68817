const withoutNames = (piece: string, names: string[]): string => {
  const name = names.find((each) => piece.startsWith(each));
  return name ? withoutNames(piece.slice(name.length), names) : piece;
};

/** An address without the names of its regions, which stand at the front of its pieces. */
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

/** Keeps so many characters at the start and at the end; a text that has no more comes back whole. */
export function strHideReplace(text: unknown, start: number, end: number, mask = '****') {
  const full = String(text ?? '');
  if (full.length <= start + end) return full;
  return full.slice(0, start) + mask + full.slice(full.length - end);
}

/** The digits of a mobile number. Copied ones come in groups, and with the country before them. */
export const mobileDigits = (text: string) =>
  text
    .replace(/\D/g, '')
    .replace(/^86(?=1\d{10}$)/, '')
    .slice(0, 11);

/** Whether a text has come back: a server may drop the blanks around it. */
export const isSameText = (sent: string, stored: string) => sent.trim() === stored.trim();
