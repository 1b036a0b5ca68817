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
  /** `total` is 0 while it is not known. */
  onProgress?(received: number, total: number): void;
}

export interface DownloadAnswer {
  status: number;
  /** Bytes that the server has announced; null when it said nothing that can be compared with the file. */
  announcedSize: number | null;
}

/** Files that outlive the app, by names of the app's own. */
export interface KeptFiles {
  /** Keeps a copy of what lies at an address. */
  keep(name: string, address: string): Promise<void>;
  /** Gives the address of a copy for this run; null when it isn't there. */
  find(name: string): Promise<string | null>;
  remove(name: string): Promise<void>;
  clear(): Promise<void>;
}

/** The device's files by their paths. Reading and copying also take addresses (file:, blob:, content:…). */
export interface FileStore {
  /** A folder that the system may empty while the app is closed. */
  readonly cacheFolder: string;
  /** What a picture, a player or an upload takes for the file at a path. */
  address(path: string): string;
  /** Rejects when there is nothing at the path. */
  stat(path: string): Promise<FileRecord>;
  exists(path: string): Promise<boolean>;
  isFolder(path: string): Promise<boolean>;
  /** Names of what is in a folder. */
  list(folder: string): Promise<string[]>;
  makeFolder(folder: string): Promise<void>;
  /** Replaces what was at the new path. */
  move(from: string, to: string): Promise<void>;
  copy(from: string, to: string): Promise<void>;
  /** A folder goes with all that is in it. */
  delete(path: string): Promise<void>;
  /** Writes the body of any answer to the path, an error page as well. */
  download(url: string, path: string, settings?: DownloadSettings): Promise<DownloadAnswer>;
}
