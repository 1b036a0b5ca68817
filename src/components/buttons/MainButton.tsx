// The wide button at the end of a page or a form.
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';

import { tint } from '@/app/look';

import { Touch } from '../Touch';

interface Props {
  title: string;
  color?: string;
  textColor?: string;
  /** True while the form is incomplete. */
  disabled?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

export function MainButton({
  title,
  color = GOD.Theme.theme,
  textColor = tint.white,
  disabled,
  onPress,
  style,
}: Props) {
  return (
    <Touch
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, { backgroundColor: color }, disabled && styles.disabled, style]}
    >
      <Text style={[styles.text, { color: textColor }]}>{title}</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  button: { height: 48, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  text: { fontSize: 16, fontWeight: '600' },
});
