export const getFileMime = (_path: string, _fallback: string): [string, string] => ['png', 'image/png'];
