// Shown instead of posts while they load, or if there are none.
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';

interface Props {
  text: string;
  style: StyleProp<ViewStyle>;
}

export const NoPosts = ({ text, style }: Props) => (
  <View style={[styles.box, style]}>
    <Icon name="icon-df-diy-empty-ufo" size={184} style={styles.icon} />
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center' },
  icon: { opacity: 0.2 },
  text: { fontSize: 14, color: tint.faint },
});
