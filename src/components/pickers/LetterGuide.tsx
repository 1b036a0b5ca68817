// The letters at the right edge of a long list. Pressing a letter scrolls to its rows.
import { StyleSheet, Text, View } from 'react-native';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';

interface Props {
  letters: readonly string[];
  /** The names of icons that replace letters, by letter. */
  icons?: Readonly<Record<string, string>>;
  onPress(letter: string): void;
}

const colors = WidgetPalette.SelectList;

export const GUIDE_WIDTH = 20;

export const LetterGuide = ({ letters, icons = {}, onPress }: Props) => (
  <View style={styles.column}>
    {letters.map((letter) => (
      <Touch
        key={letter}
        accessibilityLabel={letter}
        style={styles.letter}
        pressedStyle={{ backgroundColor: colors.guideBg }}
        onPress={() => onPress(letter)}
      >
        {icons[letter] ? (
          <Icon name={icons[letter]} size={12} color={colors.guideText} />
        ) : (
          <Text style={styles.text}>{letter}</Text>
        )}
      </Touch>
    ))}
  </View>
);

const styles = StyleSheet.create({
  column: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: GUIDE_WIDTH,
    justifyContent: 'center',
  },
  // In a low window the letters move closer together.
  letter: { flexBasis: 20, flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 12, lineHeight: 14, color: colors.guideText },
});
