import { files } from '../files/files';
import type { FilePart } from '../types';

/** React Native reads the file from disk while sending it. */
export async function appendFile(form: FormData, name: string, file: FilePart) {
  form.append(name, { ...file, uri: files.address(file.uri) } as unknown as Blob);
}
