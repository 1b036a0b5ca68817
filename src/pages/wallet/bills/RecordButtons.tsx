// The ways from a bill to what was paid and signed before.
import { Pressable, StyleSheet, Text } from 'react-native';

import { tint } from '@/app/look';

import { showContracts, showOrders } from './payBill';

export const RecordButtons = () => (
  <>
    <RecordButton words={['签约', '记录']} onPress={showContracts} />
    <RecordButton words={['充值', '记录']} onPress={showOrders} />
  </>
);

const RecordButton = ({ words, onPress }: { words: [string, string]; onPress(): void }) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={words.join('')}
    style={({ pressed }) => [
      styles.button,
      { width: GOD.APP_HEADERBAR_HEIGHT },
      pressed && styles.pressed,
    ]}
    onPress={onPress}
  >
    <Text style={styles.words}>{words.join('\n')}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: { height: '100%', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  words: { fontSize: 12, lineHeight: 15, textAlign: 'center', color: tint.ink },
});
