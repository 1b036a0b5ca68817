// The shop's own page about a goods, as tall as it says it is.
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { useWindowSize } from '@/platform/layout/window';
import { WebView } from '@/platform/web/WebView';

import { heightTold, TELL_HEIGHT } from './bodyHeight';

export function GoodsBody({ url }: { url: string }) {
  const { width } = useWindowSize();
  const [height, setHeight] = useState(0);
  const [isLoaded, setLoaded] = useState(false);
  return (
    <View style={styles.block}>
      <View style={styles.heading}>
        <LinearGradient
          colors={['rgba(225,75,74,0)', 'rgba(225,75,74,.3)', 'rgba(225,75,74,0)']}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.stroke}
        />
        <Text style={styles.title}>商品详情</Text>
      </View>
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
  heading: { alignSelf: 'center', alignItems: 'center', paddingVertical: 14 },
  stroke: { position: 'absolute', bottom: 14, width: 160, height: 9 },
  title: { fontSize: 16, lineHeight: 24, fontWeight: '700', color: tint.ink },
  waiting: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
