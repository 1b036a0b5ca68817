export interface FileRecord {
  path: string;
  type: 'file' | 'directory';
  /** In bytes. */
  size: number;
  /** In ms. */
  lastModified: number;
}

export interface DownloadSettings {
  headers?: Record<string, string>;
  /** `total` is 0 while it is unknown. */
  onProgress?(received: number, total: number): void;
}

export interface DownloadAnswer {
  status: number;
  /** The size in bytes that the server has announced; null if it can't be compared with the size of the file. */
  announcedSize: number | null;
}

/** Files that remain when the app is closed. The app gives them their names. */
export interface KeptFiles {
  /** Stores a copy of the file at an address. */
  keep(name: string, address: string): Promise<void>;
  /** Returns the address of a copy, which is valid until the app is closed; null if there is no such file. */
  find(name: string): Promise<string | null>;
  remove(name: string): Promise<void>;
  clear(): Promise<void>;
}

/** The device's files by their paths. Reading and copying also take addresses (file:, blob:, content:…). */
export interface FileStore {
  /** A folder that the system may empty while the app is closed. */
  readonly cacheFolder: string;
  /** The address by which pictures, players and uploads read the file at a path. */
  address(path: string): string;
  /** Rejects if there is no file or folder at the path. */
  stat(path: string): Promise<FileRecord>;
  exists(path: string): Promise<boolean>;
  isFolder(path: string): Promise<boolean>;
  /** The names of the files and folders in a folder. */
  list(folder: string): Promise<string[]>;
  makeFolder(folder: string): Promise<void>;
  /** Replaces an existing file at the new path. */
  move(from: string, to: string): Promise<void>;
  copy(from: string, to: string): Promise<void>;
  /** Deletes a folder with all its content. */
  delete(path: string): Promise<void>;
  /** Writes the body of the answer to the path, even if the answer is an error page. */
  download(url: string, path: string, settings?: DownloadSettings): Promise<DownloadAnswer>;
}
