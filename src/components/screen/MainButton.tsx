// The wide button that ends a page or a form.
import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';

import { tint } from '@/app/look';

interface Props {
  title: string;
  color?: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

export function MainButton({ title, color = GOD.Theme.theme, onPress, style }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: color },
        pressed && styles.pressed,
        style,
      ]}
    >
      <Text style={styles.text}>{title}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { height: 48, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.85 },
  text: { fontSize: 16, fontWeight: '600', color: tint.white },
});
