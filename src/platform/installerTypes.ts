export interface Installer {
  /** Gives the package's path, or "" when the system does the rest by itself. */
  download(url: string, fileName: string): Promise<string>;
  install(path: string): Promise<void>;
}
