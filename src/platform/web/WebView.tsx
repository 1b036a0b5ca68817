// A page inside the app. In a browser it is a frame; a page of another origin hears and speaks through messages only.
import {
  type CSSProperties,
  createElement,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
} from 'react';

import type { WebViewHandle, WebViewProps } from './webPage';

export function WebView({
  ref,
  uri,
  script,
  onMessage,
  onLoadEnd,
}: WebViewProps & { ref?: Ref<WebViewHandle> }) {
  const frame = useRef<HTMLIFrameElement>(null);
  const latest = useRef(onMessage);
  latest.current = onMessage;

  useImperativeHandle(ref, () => ({
    post: (text) => frame.current?.contentWindow?.postMessage(text, originOf(uri)),
    run: (code) => runIn(frame.current, code),
    goBack() {
      const history = isOpen(frame.current) && frame.current.contentWindow.navigation;
      if (!history || !history.canGoBack) return false;
      history.back();
      return true;
    },
  }));
  useEffect(() => {
    const listen = ({ source, origin, data }: MessageEvent) => {
      const isOfPage = source === frame.current?.contentWindow && origin === originOf(uri);
      if (isOfPage && typeof data === 'string') latest.current?.(data);
    };
    addEventListener('message', listen);
    return () => removeEventListener('message', listen);
  }, [uri]);
  const onLoad = () => {
    if (script) runIn(frame.current, BRIDGE + script);
    onLoadEnd?.();
  };
  return createElement('iframe', { ref: frame, src: uri, onLoad, style: FULL });
}

interface OpenFrame extends HTMLIFrameElement {
  contentDocument: Document;
  /** Not all browsers know the history of a single frame. */
  contentWindow: Window & { navigation?: { canGoBack: boolean; back(): void } };
}

/** Whether the page lets the app in. */
const isOpen = (frame: HTMLIFrameElement | null): frame is OpenFrame =>
  Boolean(frame?.contentDocument);

function runIn(frame: HTMLIFrameElement | null, code: string) {
  if (!isOpen(frame)) return;
  const element = frame.contentDocument.createElement('script');
  element.textContent = code;
  frame.contentDocument.documentElement.append(element);
  element.remove();
}

/** Gives pages the way to the app that they know from phones. */
const BRIDGE =
  'window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, location.origin) };';

const originOf = (uri: string) => new URL(uri, location.href).origin;

const FULL: CSSProperties = { border: 0, width: '100%', height: '100%' };
