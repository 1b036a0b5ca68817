// The name of the user's grade, on the colours of this grade.
import { StyleSheet, Text } from 'react-native';

import { LinearGradient } from '@/platform/drawing/LinearGradient';

/** Indexed by grade. A grade without own colours gets the first pair. */
const GradeBadgeColors = [
  ['rgba(61,70,83,.4)', 'rgba(54,58,68,.4)'],
  ['rgba(126,74,47,0.4)', 'rgba(172,120,97,0.4)'],
  ['rgba(108,120,138,0.4)', 'rgba(168,179,199,0.4)'],
  ['rgba(104,207,255,0.4)', 'rgba(129,218,253,0.4)'],
  ['rgba(220,148,36,0.4)', 'rgba(238,178,36,0.4)'],
  ['rgba(128,86,186,0.4)', 'rgba(128,86,186,0.4)'],
] as const;

export const GradeBadge = ({ grade, name }: { grade: number; name: string }) => (
  <LinearGradient
    colors={GradeBadgeColors[grade] ?? GradeBadgeColors[0]}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 1 }}
    style={styles.badge}
  >
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
  </LinearGradient>
);

const styles = StyleSheet.create({
  badge: {
    flexShrink: 0,
    maxWidth: 120,
    height: 24,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 12,
    opacity: 0.7,
  },
  name: { fontSize: 12, color: '#ffffff' },
});
