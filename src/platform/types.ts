// Types that both sides of a platform pair share.
export type AppStateName = 'active' | 'background' | 'inactive';

export type StatusBarStyle = 'light-content' | 'dark-content';

/** A file to send: its address, its name and its mime type. */
export interface FilePart {
  uri: string;
  name: string;
  type: string;
}

/** The device's key-value store of texts. */
export interface TextStorage {
  get(key: string): Promise<string | null>;
  set(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** All that is stored, but for what is the device's own. */
  keys(): Promise<readonly string[]>;
  /** Tells what another tab of the browser has changed: the text under a key before it and after it. */
  onForeignChange(
    listener: (key: string | null, before: string | null, after: string | null) => void,
  ): void;
}
