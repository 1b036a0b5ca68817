/** For a type with several extensions, `getFileMime` returns the first. */
const MIME_TYPES: Record<string, string> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
  heic: 'image/heic',
  heif: 'image/heif',
  bmp: 'image/bmp',
  svg: 'image/svg+xml',
  m4a: 'audio/mp4',
  mp3: 'audio/mpeg',
  aac: 'audio/aac',
  wav: 'audio/wav',
  amr: 'audio/amr',
  ogg: 'audio/ogg',
  weba: 'audio/webm',
  mp4: 'video/mp4',
  m4v: 'video/mp4',
  mov: 'video/quicktime',
  '3gp': 'video/3gpp',
  webm: 'video/webm',
  avi: 'video/x-msvideo',
  mkv: 'video/x-matroska',
};

const mimeOf = (extension: string) =>
  Object.hasOwn(MIME_TYPES, extension) ? MIME_TYPES[extension]! : '';

/** The last part of a path or an address. */
export const fileNameOf = (path: string) => path.split(/[?#]/)[0]!.split('/').pop()!;

/** If the path has no extension, the fallback is used: a mime type or an extension. Unknown results are "". */
export function getFileMime(
  path: unknown,
  fallback: unknown = '',
): [extension: string, mime: string] {
  const extension = /\.([a-z\d]+)$/i.exec(fileNameOf(String(path ?? '')))?.[1]?.toLowerCase();
  if (extension) return [extension, mimeOf(extension)];

  const kind = String(fallback ?? '')
    .toLowerCase()
    .split(';')[0]!
    .trim();
  if (!kind.includes('/')) {
    const named = kind.replace(/[^a-z\d]/g, '');
    return [named, mimeOf(named)];
  }
  const [, subtype] = kind.split('/');
  const known = Object.keys(MIME_TYPES).find(
    (name) => MIME_TYPES[name] === kind || name === subtype,
  );
  return [known ?? '', kind];
}
