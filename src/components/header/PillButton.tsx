// The small button in a header that completes the task of the page, such as "完成".
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';

import { tint } from '@/app/look';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

import { Touch } from '../Touch';

interface Props {
  title: string;
  /** The button looks disabled, because something is still missing. It can be pressed all the same. */
  isPale?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress(): void;
}

const PALE = ['rgba(11,207,105,.4)', 'rgba(11,207,105,.3)'] as const;

export const PillButton = ({ title, isPale = false, style, onPress }: Props) => (
  <Touch aria-disabled={isPale} hitSlop={10} onPress={onPress}>
    <LinearGradient
      colors={isPale ? PALE : [GOD.Theme.start, GOD.Theme.end]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={[styles.pill, style]}
    >
      <Text style={styles.text}>{title}</Text>
    </LinearGradient>
  </Touch>
);

const styles = StyleSheet.create({
  pill: {
    minWidth: 60,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 13,
  },
  text: { fontSize: 13, color: tint.white },
});
