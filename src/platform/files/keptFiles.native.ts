// Phones store the kept files in the app's document folder, which the system does not empty.
import { Directory, File, Paths } from 'expo-file-system';

import type { KeptFiles } from './fileTypes';
import { files } from './files';

const folder = new Directory(Paths.document, 'kept');
const fileOf = (name: string) => new File(folder, encodeURIComponent(name));

export const keptFiles: KeptFiles = {
  async keep(name, address) {
    folder.create({ intermediates: true, idempotent: true });
    await new File(files.address(address)).copy(fileOf(name), { overwrite: true });
  },
  async find(name) {
    const file = fileOf(name);
    if (!file.exists) return null;
    // A copy, so that the file can still be shown after `remove`.
    const copy = new File(Paths.cache, file.name);
    await file.copy(copy, { overwrite: true });
    return copy.uri;
  },
  async remove(name) {
    const file = fileOf(name);
    if (file.exists) file.delete();
  },
  async clear() {
    if (folder.exists) folder.delete();
  },
};
