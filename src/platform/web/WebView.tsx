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
  onMessage,
  onLoadEnd,
}: WebViewProps & { ref?: Ref<WebViewHandle> }) {
  const frame = useRef<HTMLIFrameElement>(null);
  const latest = useRef(onMessage);
  latest.current = onMessage;

  useImperativeHandle(ref, () => ({
    post: (text) => frame.current?.contentWindow?.postMessage(text, originOf(uri)),
  }));
  useEffect(() => {
    const listen = ({ source, origin, data }: MessageEvent) => {
      const isOfPage = source === frame.current?.contentWindow && origin === originOf(uri);
      if (isOfPage && typeof data === 'string') latest.current?.(data);
    };
    addEventListener('message', listen);
    return () => removeEventListener('message', listen);
  }, [uri]);
  return createElement('iframe', { ref: frame, src: uri, onLoad: onLoadEnd, style: FULL });
}

const originOf = (uri: string) => new URL(uri, location.href).origin;

const FULL: CSSProperties = { border: 0, width: '100%', height: '100%' };
