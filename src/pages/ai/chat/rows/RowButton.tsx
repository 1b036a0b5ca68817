// A small glyph of a row that is easy to hit.
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Icon, type IconProps } from '@/components/icon';

interface Props extends IconProps {
  label: string;
  buttonStyle?: StyleProp<ViewStyle>;
  onPress: () => void;
}

export const FAINT = '#bcbcbc';

export const RowButton = ({ label, buttonStyle, onPress, ...icon }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    hitSlop={6}
    style={({ pressed }) => [styles.button, buttonStyle, pressed && styles.pressed]}
    onPress={onPress}
  >
    <Icon color={FAINT} {...icon} />
  </Pressable>
);

const styles = StyleSheet.create({
  button: { minWidth: 28, minHeight: 28, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
});
