// Reads a file that a browser is going to send: a path of the file store, or an address.
import { files } from './files';
import type { FilePart } from '../types';

export async function fileBody(file: FilePart): Promise<Blob> {
  const blob = await (await fetch(files.address(file.uri))).blob();
  return blob.type === file.type ? blob : blob.slice(0, blob.size, file.type);
}
