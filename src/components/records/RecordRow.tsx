// One money movement: what it was and how it stands at the left, its amounts at the right.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { fittingFigures } from '../pay/figures';

interface Props {
  height: number;
  title: string;
  /** Below the title: the time, and what else there is to tell. */
  lines: readonly string[];
  /** How it stands, as the server tells it, and its number for that. */
  stateText: string;
  state: number;
  /** The first one is what the record is about. */
  amounts: readonly (readonly [label: string, amount: string])[];
  /** Of the first amount. */
  color?: string;
}

const DONE = 1;

export const RecordRow = ({
  height,
  title,
  lines,
  stateText,
  state,
  amounts,
  color = tint.ink,
}: Props) => (
  <View style={[styles.row, { height }]}>
    <View style={styles.columns}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {[...lines, stateText].map((line, index) => (
          <Text
            key={index}
            numberOfLines={1}
            style={[
              styles.line,
              index === lines.length && (state === DONE ? styles.done : styles.open),
            ]}
          >
            {line}
          </Text>
        ))}
      </View>
      <View style={styles.amounts}>
        {amounts.map(([label], index) => (
          <Text key={label} style={[styles.line, index === 0 && styles.first]}>
            {label}
          </Text>
        ))}
      </View>
      <View style={[styles.amounts, styles.sums]}>
        {amounts.map(([label, amount], index) => (
          <Text
            key={label}
            numberOfLines={1}
            style={[
              styles.amount,
              index === 0 && [styles.main, { color }],
              fittingFigures(amount, index === 0 ? 16 : 13, AMOUNT_ROOM),
            ]}
          >
            {amount}
          </Text>
        ))}
      </View>
    </View>
  </View>
);

const AMOUNT_ROOM = 104;
const FIRST_LINE = 22;

const styles = StyleSheet.create({
  row: {
    justifyContent: 'center',
    marginHorizontal: space.edge,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  /** Their lines stand level. */
  columns: { flexDirection: 'row' },
  texts: { flex: 1, paddingRight: space.near },
  title: { fontSize: 15, lineHeight: FIRST_LINE, fontWeight: '600', color: tint.ink },
  line: { fontSize: 12, lineHeight: 18, color: tint.faint },
  first: { lineHeight: FIRST_LINE },
  done: { color: '#AAAAAA' },
  open: { color: '#E14B4A' },
  amounts: { alignItems: 'flex-end' },
  sums: { maxWidth: '45%' },
  amount: { maxWidth: '100%', lineHeight: 18, color: tint.soft },
  main: { lineHeight: FIRST_LINE },
});
