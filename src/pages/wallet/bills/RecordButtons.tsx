// Buttons that open the user's contracts and earlier payments.
import { StyleSheet, Text } from 'react-native';

import { tint } from '@/app/look';
import { Touch } from '@/components/Touch';

import { showContracts, showOrders } from './payBill';

export const RecordButtons = () => (
  <>
    <RecordButton words={['签约', '记录']} onPress={showContracts} />
    <RecordButton words={['充值', '记录']} onPress={showOrders} />
  </>
);

const RecordButton = ({ words, onPress }: { words: [string, string]; onPress(): void }) => (
  <Touch
    accessibilityLabel={words.join('')}
    style={[styles.button, { width: GOD.APP_HEADERBAR_HEIGHT }]}
    onPress={onPress}
  >
    <Text style={styles.words}>{words.join('\n')}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  button: { height: '100%', alignItems: 'center', justifyContent: 'center' },
  words: { fontSize: 12, lineHeight: 15, textAlign: 'center', color: tint.ink },
});
