import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';

export const SignatureTitle = () => (
  <View style={styles.untouchable}>
    <Text style={styles.title}>
      手写签名 <Text style={styles.hint}>字迹需工整</Text>
    </Text>
  </View>
);

const styles = StyleSheet.create({
  /** A stroke can begin on the title. Android would ignore this style on a text. */
  untouchable: { pointerEvents: 'none' },
  title: { fontSize: 15, fontWeight: '600', color: tint.ink },
  hint: { fontSize: 12, fontWeight: '400', color: tint.faint },
});
