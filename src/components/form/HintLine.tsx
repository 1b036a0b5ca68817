// A hint above a form.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';

export const HintLine = ({ text }: { text: string }) => (
  <View style={styles.line}>
    <Icon name="icon-f-about" size={18} color={GOD.Theme.yellow} />
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  /** The icon is beside the first line. */
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: space.near },
  text: { flex: 1, fontSize: 13, lineHeight: 18, color: tint.soft },
});
