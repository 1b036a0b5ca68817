// Shows the steps of a long form, and which of them the user has reached.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

interface Props {
  steps: readonly string[];
  /** Starts at 1. */
  current: number;
}

export const StepStrip = ({ steps, current }: Props) => (
  <View style={styles.strip}>
    {steps.map((name, index) => {
      const isReached = index < current;
      const color = isReached ? GOD.Theme.theme : tint.blank;
      return (
        <View
          key={name}
          aria-current={index === current - 1 ? 'step' : undefined}
          style={styles.step}
        >
          <View style={styles.way}>
            <View style={[styles.line, { backgroundColor: color }, !index && styles.unseen]} />
            <Text
              style={[styles.number, { backgroundColor: color }, !isReached && styles.ahead]}
            >{`0${index + 1}`}</Text>
            <View
              style={[
                styles.line,
                { backgroundColor: index + 1 < current ? GOD.Theme.theme : tint.blank },
                index === steps.length - 1 && styles.unseen,
              ]}
            />
          </View>
          <Text numberOfLines={1} style={[styles.name, isReached && { color }]}>
            {name}
          </Text>
        </View>
      );
    })}
  </View>
);

const NUMBER = 30;

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', paddingVertical: space.edge, backgroundColor: tint.white },
  step: { flex: 1, alignItems: 'center', gap: space.near },
  way: { width: '100%', flexDirection: 'row', alignItems: 'center' },
  line: { flex: 1, height: 2 },
  unseen: { opacity: 0 },
  number: {
    width: NUMBER,
    height: NUMBER,
    borderRadius: NUMBER / 2,
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: 13,
    lineHeight: NUMBER,
    fontWeight: '600',
    color: tint.white,
  },
  ahead: { color: tint.faint },
  name: { fontSize: 13, color: tint.faint },
});
