// The payment sheet's button below the human-verification check.
import { StyleSheet, Text, View } from 'react-native';

import type { CheckButton as CheckButtonProps } from '../machine/MachineView';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';

const colors = WidgetPalette.Machine;

export function CheckButton({ callback, isStart, isCard }: CheckButtonProps & { isCard: boolean }) {
  return (
    <View style={isCard ? styles.cardBox : styles.box}>
      <Touch
        style={[styles.button, { backgroundColor: isStart ? colors.touch2 : colors.touchBg }]}
        onPress={callback}
      >
        <Text style={styles.text}>{GOD.fn.lang('system.machine.t5')}</Text>
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  cardBox: { height: 80, justifyContent: 'center', paddingHorizontal: 15 },
  box: { height: 153, justifyContent: 'flex-end', paddingHorizontal: 25, paddingBottom: 85 },
  button: { height: 48, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 15, fontWeight: 'bold', color: colors.touchText },
});
