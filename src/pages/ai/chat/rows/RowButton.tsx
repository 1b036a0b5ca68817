// A button with a small icon and a larger touch area.
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Icon, type IconProps } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props extends IconProps {
  label: string;
  buttonStyle?: StyleProp<ViewStyle>;
  onPress: () => void;
}

export const FAINT = '#bcbcbc';

export const RowButton = ({ label, buttonStyle, onPress, ...icon }: Props) => (
  <Touch
    accessibilityLabel={label}
    hitSlop={6}
    style={[styles.button, buttonStyle]}
    onPress={onPress}
  >
    <Icon color={FAINT} {...icon} />
  </Touch>
);

const styles = StyleSheet.create({
  button: { minWidth: 28, minHeight: 28, alignItems: 'center', justifyContent: 'center' },
});
