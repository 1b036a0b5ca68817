// The shop's own page about a goods, as tall as it says it is.
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { GoodsHeading } from '@/components/goods/GoodsHeading';
import { useWindowSize } from '@/platform/layout/window';
import { WebView } from '@/platform/web/WebView';

import { heightTold, TELL_HEIGHT } from './bodyHeight';

export function GoodsBody({ url }: { url: string }) {
  const { width } = useWindowSize();
  const [height, setHeight] = useState(0);
  const [isLoaded, setLoaded] = useState(false);
  return (
    <View style={styles.block}>
      <GoodsHeading title="商品详情" />
      <View style={{ height: Math.max(width, height) }}>
        <WebView
          uri={url}
          hasStorage={false}
          script={TELL_HEIGHT}
          onMessage={(message) => setHeight((known) => heightTold(message) ?? known)}
          onLoadEnd={() => setLoaded(true)}
        />
        {!isLoaded && <ActivityIndicator color={tint.hint} style={styles.waiting} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { backgroundColor: tint.white },
  waiting: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
