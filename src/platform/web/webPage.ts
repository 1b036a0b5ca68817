// What the app needs of a page that it shows inside.
export interface WebViewHandle {
  /** Hands a text to the page's "message" listeners. */
  post(text: string): void;
}

export interface WebViewProps {
  uri: string;
  /** Schemes of the apps that the page may open. */
  appSchemes?: readonly string[];
  isScrollable?: boolean;
  /** A text that the shown page itself has sent. */
  onMessage?: (text: string) => void;
  onLoadEnd?: () => void;
  /** The page could not be loaded. A browser's frame does not tell. */
  onError?: () => void;
}

/** Addresses from outside are shown only when they lead to a web page. */
export const isWebAddress = (address: unknown): address is string =>
  typeof address === 'string' && /^https?:\/\//i.test(address);
