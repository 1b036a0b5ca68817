// A browser reads a file before it sends it: its address may be blob:, data: or http:.
import type { FilePart } from './types';

export async function fileBody(file: FilePart): Promise<Blob> {
  const blob = await (await fetch(file.uri)).blob();
  return blob.type === file.type ? blob : blob.slice(0, blob.size, file.type);
}
