// Files of the app's cache folder, and downloads that never leave half a file behind.
import { files } from '@/platform/files/files';
import type { FileRecord } from '@/platform/files/fileTypes';
import { forgive } from '@/platform/system/faults';

export interface DownloadOptions {
  /** `path`: where the body is written before it takes its place. */
  config?: { path?: string };
  headers?: Record<string, string>;
  /** Told the bytes received and expected; 0 expected: not known. */
  progress?: (received: number, expected: number) => void;
}

export type FileInfo = FileRecord | FileInfo[];

const FILE_NAME = /\.[^./]{3,4}$/;

export class FSUtils {
  static readonly fs = files;
  /** Downloads under way, by the path at which they will lie. */
  private static readonly downloads = new Map<string, Promise<string>>();

  /** The folder of a file; a path whose name has no extension of three or four letters is a folder itself. */
  static getDirPath(path: string) {
    return FILE_NAME.test(path ?? '') ? path.split('/').slice(0, -1).join('/') : path;
  }

  static async ensurePath(path: string) {
    const folder = FSUtils.getDirPath(path);
    if (await files.isFolder(folder)) return;
    // It also fails when somebody else was faster.
    await files.makeFolder(folder).catch(forgive('files'));
    if (!(await files.isFolder(folder))) throw new Error('Invalid cacheLocation');
  }

  /** The record of a file, or a list for each folder; what can't be read is an empty list. */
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

  /** Gives the path. Whoever asks for a path on which a download is under way shares that one. */
  static downloadFile(url: string, path: string, options: DownloadOptions = {}): Promise<string> {
    const underWay = FSUtils.downloads.get(path);
    if (underWay) return underWay;
    const download = fetchInto(url, path, options).finally(() => FSUtils.downloads.delete(path));
    FSUtils.downloads.set(path, download);
    return download;
  }

  /** Folders stay. */
  static async deleteFile(path: string) {
    try {
      if ((await files.stat(path)).type === 'file') await files.delete(path);
    } catch (fault) {
      // There is nothing to delete.
      forgive('files')(fault);
    }
  }

  static async copyFile(from: string, to: string) {
    await FSUtils.ensurePath(to);
    await files.copy(from, to);
  }

  /** Leaves an empty folder. */
  static async cleanDir(folder: string) {
    if (await files.exists(folder)) await files.delete(folder).catch(forgive('files'));
    await FSUtils.ensurePath(folder);
  }

  static exists(path: string) {
    return files.exists(path);
  }
}

async function fetchInto(url: string, path: string, options: DownloadOptions) {
  const temporary = options.config?.path ?? `${path}.tmp`;
  await FSUtils.ensurePath(path);
  try {
    const { status, announcedSize } = await files.download(url, temporary, {
      headers: options.headers,
      onProgress: options.progress,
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
