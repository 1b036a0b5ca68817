// A row of a settings page, with a label, the current value and an icon.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '../icon';
import { Touch } from '../Touch';

interface Props {
  label: string;
  /** A text or an element. */
  value?: ReactNode;
  valueColor?: string;
  /** A longer text, shown below the label. */
  text?: string;
  /** The icon at the end of the row. The default is an arrow, for a row that opens another page. */
  icon?: string;
  onPress?: () => void;
}

export function MenuRow({
  label,
  value,
  valueColor,
  text,
  icon = 'icon-df-right',
  onPress,
}: Props) {
  const isText = typeof value === 'string' || typeof value === 'number';
  return (
    <Touch onPress={onPress} isRow style={[styles.row, text ? styles.high : null]}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.value}>
        {isText ? (
          <Text numberOfLines={1} style={[styles.text, valueColor ? { color: valueColor } : null]}>
            {value}
          </Text>
        ) : (
          value
        )}
      </View>
      <Icon name={icon} size={14} color={tint.hint} />
      {Boolean(text) && (
        <Text numberOfLines={3} style={styles.below}>
          {text}
        </Text>
      )}
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: space.edge,
    backgroundColor: tint.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  high: { flexWrap: 'wrap', paddingVertical: 14 },
  label: { fontSize: 15, color: tint.ink },
  value: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 6,
  },
  text: { flexShrink: 1, fontSize: 14, color: tint.faint },
  below: { width: '100%', fontSize: 14, lineHeight: 20, color: tint.faint },
});
