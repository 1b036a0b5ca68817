// The header of a sheet: a close button, a title and an action.
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';

import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props {
  close(): void;
  /** Replaces the close button. */
  start?: ReactNode;
  title?: string;
  end?: ReactNode;
}

export const SheetHead = ({ close, start, title, end }: Props) => (
  <View style={styles.head}>
    <View style={styles.side}>
      {start ?? (
        <Touch accessibilityLabel="关闭" hitSlop={10} style={styles.round} onPress={close}>
          <Icon name="icon-df-down" size={14} color="#1a1a1a" />
        </Touch>
      )}
    </View>
    <Text numberOfLines={1} style={styles.title}>
      {title}
    </Text>
    <View style={[styles.side, styles.end]}>{end}</View>
  </View>
);

const styles = StyleSheet.create({
  head: { height: 50, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 15 },
  side: { width: 80, alignItems: 'flex-start' },
  end: { alignItems: 'flex-end' },
  round: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: tint.panel,
  },
  title: { flex: 1, textAlign: 'center', fontSize: 16, fontWeight: '700', color: tint.ink },
});
