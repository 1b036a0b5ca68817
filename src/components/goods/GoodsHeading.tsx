// The title above a list of products or above pictures, with a red stripe behind it.
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

export const GoodsHeading = ({ title }: { title: string }) => (
  <View style={styles.heading}>
    <LinearGradient
      colors={['rgba(225,75,74,0)', 'rgba(225,75,74,.3)', 'rgba(225,75,74,0)']}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={styles.stroke}
    />
    <Text style={styles.title}>{title}</Text>
  </View>
);

const styles = StyleSheet.create({
  heading: { alignSelf: 'center', alignItems: 'center', paddingVertical: 14 },
  stroke: { position: 'absolute', bottom: 14, width: 160, height: 9 },
  title: { fontSize: 16, lineHeight: 24, fontWeight: '700', color: tint.ink },
});
