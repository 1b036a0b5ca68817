// A card that shows a record in lines, each with a label and a value.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch } from '../Touch';

interface Line {
  label: string;
  value: string;
  color?: string;
  /** The colour of a dot before the value, for colours that are too light for a text. */
  dot?: string;
  /** A press copies the value. If this is a text, it is the message shown after copying. */
  copies?: boolean | string;
}

interface Props {
  /** Shown above the lines, for example a picture. */
  top?: ReactNode;
  lines: Line[];
  children?: ReactNode;
}

export const RecordCard = ({ top, lines, children }: Props) => (
  <View style={styles.card}>
    {top}
    {lines.map(({ label, value, color, dot, copies }) => {
      const content = (
        <>
          <Text style={styles.label}>{label}</Text>
          <View style={styles.marked}>
            {dot !== undefined && <View style={[styles.dot, { backgroundColor: dot }]} />}
            <Text style={[styles.value, color !== undefined && { color }]}>{value}</Text>
            {copies && <Icon name="icon-df-copy1" size={14} color="#ccc" />}
          </View>
        </>
      );
      return copies ? (
        <Touch
          key={label}
          hitSlop={4}
          style={styles.line}
          onPress={() => GOD.fn.copy(value, copies === true ? undefined : copies)}
        >
          {content}
        </Touch>
      ) : (
        <View key={label} style={styles.line}>
          {content}
        </View>
      );
    })}
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: 10,
    marginTop: space.apart,
    marginHorizontal: space.apart,
    padding: space.edge,
    borderRadius: 12,
    backgroundColor: tint.white,
  },
  line: { flexDirection: 'row', gap: space.apart },
  label: { flexShrink: 0, fontSize: 14, lineHeight: 20, color: tint.faint },
  value: {
    flexShrink: 1,
    minWidth: 0,
    textAlign: 'right',
    fontSize: 14,
    lineHeight: 20,
    color: '#545454',
  },
  /** The value, with a dot before it or an icon after it. */
  marked: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.near,
  },
  dot: { width: 7, height: 7, borderRadius: 4 },
});
