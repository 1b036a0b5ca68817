// A page inside the app. In a browser it is a frame; a page of another origin hears and speaks through messages only, and
// none can lead the app's window away.
import {
  type CSSProperties,
  createElement,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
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
  /** Each has a frame of its own, which begins with nothing before it. */
  const [visit, setVisit] = useState(0);
  const steps = useFrameHistory(visit);

  useImperativeHandle(ref, () => ({
    post: (text) => frame.current?.contentWindow?.postMessage(text, originOf(uri)),
    run: (code) => runIn(frame.current, code),
    goBack: steps.goBack,
    goHome: () => setVisit((count) => count + 1),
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
    steps.noteLoad();
    if (script) runIn(frame.current, BRIDGE + script);
    onLoadEnd?.();
  };
  // Without an origin not even a page of the app's own server reaches the app's window or its store.
  const isSpokenTo = Boolean(script ?? onMessage);
  return createElement('iframe', {
    key: visit,
    ref: frame,
    sandbox: isSpokenTo ? `${RIGHTS} allow-same-origin` : RIGHTS,
    src: uri,
    onLoad,
    style: FULL,
  });
}

/** A step back takes its time. A second press meanwhile would lead out of the app. */
const STEP_TIME = 400;

/**
 * A browser has one history for the window and its frames, and only the browser knows whose turn it is. The steps of a
 * frame lie above the app's own entry: the window goes back through them by itself, and the app hears of the back key
 * when there are none left.
 */
function useFrameHistory(visit: number) {
  const now = useRef({ loads: 0, stepEnd: 0 }).current;
  useEffect(() => {
    const { length } = history;
    now.loads = 0;
    return () => {
      const hasMoved = now.loads > 1 || history.length !== length;
      // The steps of a frame that is gone stay, and each would swallow a press of the back key. Below an entry of the
      // app's they don't.
      if (hasMoved) history.pushState(null, '');
    };
  }, [visit, now]);
  return {
    noteLoad() {
      now.loads += 1;
      // The page that the step led to. The first one of a frame comes from no step.
      if (now.loads > 1) now.stepEnd = 0;
    },
    goBack() {
      if (window.event?.type === 'popstate') return false;
      if (Date.now() < now.stepEnd) return true;
      now.stepEnd = Date.now() + STEP_TIME;
      history.back();
      return true;
    },
  };
}

/** All but an origin, and the way to the window around it. */
const RIGHTS = 'allow-scripts allow-forms allow-modals allow-popups allow-downloads';

/** Only a page of the app's own origin lets the app in. */
function runIn(frame: HTMLIFrameElement | null, code: string) {
  const page = frame?.contentDocument;
  if (!page) return;
  const element = page.createElement('script');
  element.textContent = code;
  page.documentElement.append(element);
  element.remove();
}

/** Gives pages the way to the app that they know from phones. */
const BRIDGE =
  'window.ReactNativeWebView = { postMessage: (text) => parent.postMessage(text, location.origin) };';

const originOf = (uri: string) => new URL(uri, location.href).origin;

const FULL: CSSProperties = { border: 0, width: '100%', height: '100%' };
