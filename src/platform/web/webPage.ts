// What the app needs of a page that it shows inside.
export interface WebViewHandle {
  /** Hands a text to the page's "message" listeners. */
  post(text: string): void;
  /** Runs a script in the page. In a browser only the app's own origin lets it in. */
  run(script: string): void;
  /** False when the page has nothing before it. */
  goBack(): boolean;
  /** Shows the first address again. What was seen since is forgotten, but on iPhones, which keep it. */
  goHome(): void;
}

export interface WebViewProps {
  uri: string;
  /** The page was not made for the app: a phone lets it tell how wide it is. */
  isStranger?: boolean;
  /** Schemes of the apps that the page may open. */
  appSchemes?: readonly string[];
  isScrollable?: boolean;
  /** False for a page that may keep nothing on the phone; a browser's frame keeps what it likes. */
  hasStorage?: boolean;
  /** What the page takes the app for; a browser always says its own name. */
  userAgent?: string;
  /** Runs in every page once it has loaded, as `run` does. There `ReactNativeWebView.postMessage` reaches the app. */
  script?: string;
  /** A text that the shown page itself has sent. */
  onMessage?: (text: string) => void;
  onLoadEnd?: () => void;
  /** The page could not be loaded. A browser's frame does not tell. */
  onError?: () => void;
}

/** Addresses from outside are shown only when they lead to a web page. */
export const isWebAddress = (address: unknown): address is string =>
  typeof address === 'string' && /^https?:\/\//i.test(address);

/** A text as it stands in a script. JSON leaves two line breaks that older engines take for the end of the line. */
export const scriptText = (text: string) =>
  JSON.stringify(text).replace(
    /[\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16)}`,
  );
