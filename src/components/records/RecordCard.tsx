// A record as a card of lines, each a name and what the server says.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch } from '../Touch';

interface Line {
  label: string;
  value: string;
  color?: string;
  /** Colour of a dot before the value, where a text in it could not be read. */
  dot?: string;
  /** A press copies the value; a text tells that it is done. */
  copies?: boolean | string;
}

interface Props {
  /** Stands over the lines, as a picture does. */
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
  /** With a sign before or after the value. */
  marked: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.near,
  },
  dot: { width: 7, height: 7, borderRadius: 4 },
});
