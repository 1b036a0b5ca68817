// Files that remain when the app is closed. Browsers store them in their database.
import type { KeptFiles } from './fileTypes';
import { files } from './files';

const TABLE = 'files';

function open() {
  return new Promise<IDBDatabase>((resolve, reject) => {
    if (typeof indexedDB === 'undefined') throw new Error('No database');
    const request = indexedDB.open('kept-files');
    request.onupgradeneeded = () => request.result.createObjectStore(TABLE);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

async function run<Result>(work: (table: IDBObjectStore) => IDBRequest<Result>) {
  const database = await open();
  try {
    return await new Promise<Result>((resolve, reject) => {
      const request = work(database.transaction(TABLE, 'readwrite').objectStore(TABLE));
      request.onsuccess = () => resolve(request.result);
      request.onerror = () => reject(request.error);
    });
  } finally {
    database.close();
  }
}

export const keptFiles: KeptFiles = {
  async keep(name, address) {
    const blob = await (await fetch(files.address(address))).blob();
    await run((table) => table.put(blob, name));
  },
  async find(name) {
    const blob: unknown = await run((table) => table.get(name));
    return blob instanceof Blob ? URL.createObjectURL(blob) : null;
  },
  async remove(name) {
    await run((table) => table.delete(name));
  },
  async clear() {
    await run((table) => table.clear());
  },
};
