// The shop's web page about a product.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { GoodsHeading } from '@/components/goods/GoodsHeading';
import { TallPage } from '@/components/web/TallPage';
import { useWindowSize } from '@/platform/layout/window';

export function GoodsBody({ url }: { url: string }) {
  const { width } = useWindowSize();
  return (
    <View style={styles.block}>
      <GoodsHeading title="商品详情" />
      <TallPage url={url} leastHeight={width} />
    </View>
  );
}

const styles = StyleSheet.create({ block: { backgroundColor: tint.white } });
