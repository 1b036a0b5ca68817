import { type Ref, useImperativeHandle, useRef } from 'react';
import { WebView as KitWebView } from 'react-native-webview';

import type { WebViewHandle, WebViewProps } from './webPage';

const originOf = (address: string) => /^https?:\/\/[^/?#]+/i.exec(address)?.[0].toLowerCase();

export function WebView({
  ref,
  uri,
  isScrollable = true,
  onMessage,
  onLoadEnd,
  onError,
}: WebViewProps & { ref?: Ref<WebViewHandle> }) {
  const page = useRef<KitWebView>(null);
  useImperativeHandle(ref, () => ({
    post: (text) =>
      page.current?.injectJavaScript(`window.postMessage(${JSON.stringify(text)}, '*'); true;`),
  }));
  return (
    <KitWebView
      ref={page}
      source={{ uri }}
      originWhitelist={['http://*', 'https://*']}
      scrollEnabled={isScrollable}
      bounces={false}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      showsHorizontalScrollIndicator={false}
      scalesPageToFit={false}
      setSupportMultipleWindows={false}
      onMessage={({ nativeEvent: { data, url } }) => {
        if (originOf(url) === originOf(uri)) onMessage?.(data);
      }}
      onLoadEnd={onLoadEnd}
      onError={onError}
    />
  );
}
