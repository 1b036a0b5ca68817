// Files in the app's cache folder, and downloads that never leave an incomplete file.
import { countingWait } from '@/app/countingWait';
import { files } from '@/platform/files/files';
import type { FileRecord } from '@/platform/files/fileTypes';
import { forgive } from '@/platform/system/faults';

export interface DownloadOptions {
  /** `path`: the temporary file for the download. */
  config?: { path?: string };
  headers?: Record<string, string>;
  /** In bytes; `expected` is 0 if the size is unknown. True shows the percentage in the loading layer. */
  progress?: true | ((received: number, expected: number) => void);
}

export type FileInfo = FileRecord | FileInfo[];

const FILE_NAME = /\.[^./]{3,4}$/;

export class FSUtils {
  static readonly fs = files;
  /** Running downloads by the path of the finished file. */
  private static readonly downloads = new Map<string, Promise<string>>();

  /** The folder of a file. A path without an extension of three or four letters is itself a folder. */
  static getDirPath(path: string) {
    return FILE_NAME.test(path ?? '') ? path.split('/').slice(0, -1).join('/') : path;
  }

  static async ensurePath(path: string) {
    const folder = FSUtils.getDirPath(path);
    if (await files.isFolder(folder)) return;
    // This also fails if another call has just created the folder.
    await files.makeFolder(folder).catch(forgive('files'));
    if (!(await files.isFolder(folder))) throw new Error('Invalid cacheLocation');
  }

  /** Returns the record of a file, or nested lists for a folder. Unreadable files are left out. */
  static async collectFilesInfo(path: string): Promise<FileInfo[]> {
    try {
      const record = await files.stat(path);
      if (record.type === 'file') return [record];
      const names = await files.list(path);
      return await Promise.all(names.map((name) => FSUtils.collectFilesInfo(`${path}/${name}`)));
    } catch (fault) {
      forgive('files')(fault);
      return [];
    }
  }

  static async getDirInfo(folder: string) {
    if (!(await files.exists(folder))) throw new Error('Dir does not exists');
    const nested: unknown[] = await FSUtils.collectFilesInfo(folder);
    const records = nested.flat(Infinity) as FileRecord[];
    return { files: records, size: records.reduce((sum, { size }) => sum + size, 0) };
  }

  static getCacheDir(sub = '') {
    return sub ? `${files.cacheFolder}/${sub}` : files.cacheFolder;
  }

  /** Returns the path. Calls for the same path share one download. */
  static downloadFile(
    url: string,
    path: string,
    { progress, ...options }: DownloadOptions = {},
  ): Promise<string> {
    if (progress === true) {
      const wait = countingWait();
      const counted = { ...options, progress: wait.countBytes };
      return FSUtils.downloadFile(url, path, counted).finally(wait.end);
    }
    const running = FSUtils.downloads.get(path);
    if (running) return running;
    const download = fetchInto(url, path, options, progress).finally(() =>
      FSUtils.downloads.delete(path),
    );
    FSUtils.downloads.set(path, download);
    return download;
  }

  /** Does not delete folders. */
  static async deleteFile(path: string) {
    try {
      if ((await files.stat(path)).type === 'file') await files.delete(path);
    } catch (fault) {
      // The file does not exist.
      forgive('files')(fault);
    }
  }

  static async copyFile(from: string, to: string) {
    await FSUtils.ensurePath(to);
    await files.copy(from, to);
  }

  /** Deletes everything in the folder. */
  static async cleanDir(folder: string) {
    if (await files.exists(folder)) await files.delete(folder).catch(forgive('files'));
    await FSUtils.ensurePath(folder);
  }

  static exists(path: string) {
    return files.exists(path);
  }
}

async function fetchInto(
  url: string,
  path: string,
  { config, headers }: DownloadOptions,
  onProgress?: (received: number, expected: number) => void,
) {
  const temporary = config?.path ?? `${path}.tmp`;
  await FSUtils.ensurePath(path);
  try {
    const { status, announcedSize } = await files.download(url, temporary, {
      headers,
      onProgress,
    });
    const isUnchanged = status === 304;
    if (!isUnchanged) {
      if (status < 200 || status > 299) throw new Error(`Status ${status}`);
      const { size } = await files.stat(temporary);
      if (announcedSize !== null && announcedSize !== size) throw new Error('Not whole');
      await files.move(temporary, path);
    }
    return path;
  } catch {
    throw new Error('Download failed');
  } finally {
    await FSUtils.deleteFile(temporary);
  }
}
