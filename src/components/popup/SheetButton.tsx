// A text button in the top row of a sheet.
import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';

import { Touch } from '../Touch';

interface Props {
  /** A text, or its key in the language pack. */
  title: string;
  pressedColor: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  onPress(): void;
}

export const SheetButton = ({ title, pressedColor, style, textStyle, onPress }: Props) => (
  <Touch
    style={[styles.button, style]}
    pressedStyle={{ backgroundColor: pressedColor }}
    onPress={onPress}
  >
    <Text numberOfLines={1} style={[styles.text, textStyle]}>
      {GOD.fn.lang(title)}
    </Text>
  </Touch>
);

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 15 },
  text: { fontSize: 14 },
});
