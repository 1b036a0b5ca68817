import { fileBody } from '../files/fileBody';
import type { FilePart } from '../types';

export async function appendFile(form: FormData, name: string, file: FilePart) {
  form.append(name, await fileBody(file), file.name);
}
