// A browser reads a file before it sends it: it may lie in the app's folders or behind an address.
import { files } from './files';
import type { FilePart } from '../types';

export async function fileBody(file: FilePart): Promise<Blob> {
  const blob = await (await fetch(files.address(file.uri))).blob();
  return blob.type === file.type ? blob : blob.slice(0, blob.size, file.type);
}
