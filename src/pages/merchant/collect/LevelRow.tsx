import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Touch } from '@/components/Touch';

import { type Level, LEVELS } from './levels';

interface Props {
  chosen: Level;
  onChoose(level: Level): void;
}

export const LevelRow = ({ chosen, onChoose }: Props) => (
  <View style={styles.row} role="radiogroup">
    <Text style={styles.label}>商户级别</Text>
    {LEVELS.map((level) => {
      const { title, color } = level;
      const isChosen = level === chosen;
      return (
        <Touch
          key={title}
          role="radio"
          aria-checked={isChosen}
          onPress={() => onChoose(level)}
          style={[styles.level, { borderColor: color }, isChosen && { backgroundColor: color }]}
        >
          <Text numberOfLines={1} style={[styles.title, { color: isChosen ? tint.white : color }]}>
            {title}
          </Text>
        </Touch>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.near },
  label: { width: 68, fontSize: 15, color: tint.ink },
  level: {
    flex: 1,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
  },
  title: { fontSize: 14, fontWeight: '600' },
});
