// One money movement: what it was and how it stands at the left, its amounts at the right.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { MiddleCutText } from '@/platform/drawing/MiddleCutText';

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
        {/* One that stands alone, like a time, has room for a second line. */}
        <Text numberOfLines={lines.length ? 1 : 2} style={styles.title}>
          {title}
        </Text>
        {lines.map((line, index) => (
          // Numbers stand at the end.
          <MiddleCutText key={index} style={styles.line}>
            {line}
          </MiddleCutText>
        ))}
        <Text numberOfLines={1} style={[styles.line, state === DONE ? styles.done : styles.open]}>
          {stateText}
        </Text>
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

/** The same in each row, so that their labels stand in one column. */
const AMOUNT_ROOM = 84;

/** Also of a line without a text, or the amounts below would slip beside the label of another one. */
const lineOf = (height: number) => ({ minHeight: height, lineHeight: height });
const FIRST_LINE = lineOf(22);
const LINE = lineOf(18);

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
  title: { ...FIRST_LINE, fontSize: 15, fontWeight: '600', color: tint.ink },
  line: { ...LINE, fontSize: 12, color: tint.faint },
  first: FIRST_LINE,
  done: { color: '#AAAAAA' },
  open: { color: tint.red },
  amounts: { alignItems: 'flex-end' },
  sums: { width: AMOUNT_ROOM },
  amount: { ...LINE, maxWidth: '100%', color: tint.soft },
  main: FIRST_LINE,
});
