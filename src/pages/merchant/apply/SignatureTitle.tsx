import { StyleSheet, Text } from 'react-native';

import { tint } from '@/app/look';

export const SignatureTitle = () => (
  <Text style={styles.title}>
    手写签名 <Text style={styles.hint}>字迹需工整</Text>
  </Text>
);

const styles = StyleSheet.create({
  title: { fontSize: 15, fontWeight: '600', color: tint.ink, pointerEvents: 'none' },
  hint: { fontSize: 12, fontWeight: '400', color: tint.faint },
});
