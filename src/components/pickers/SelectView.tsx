// A list of categories to choose from, for a panel that slides in from the right.
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { useWindowSize } from '@/platform/layout/window';

import { Icon } from '../icon';
import { Touch } from '../Touch';

interface Industry {
  code: string | number;
  name: string;
}

interface Props<Entry extends Industry> {
  industryArray: readonly Entry[];
  /** Code of the selected entry. */
  industry?: string | number;
  onPress?: (entry: Entry, position: number) => unknown;
}

const RED = tint.red;

export function SelectView<Entry extends Industry>(props: Props<Entry>) {
  const { industryArray, industry, onPress } = props;
  const { width } = useWindowSize();
  return (
    <View
      style={[
        styles.panel,
        { width: width * 0.6 },
        { paddingTop: GOD.APP_STATUSBAR_HEIGHT, paddingBottom: GOD.SAFE_INSETS.bottom },
      ]}
    >
      <View style={styles.heading}>
        <Text style={styles.title}>分类</Text>
      </View>
      <ScrollView>
        {industryArray.map((entry, position) => {
          const isSelected = String(entry.code) === String(industry ?? '');
          return (
            <Touch
              key={entry.code}
              isRow
              style={[styles.row, isSelected && styles.selected]}
              onPress={() => onPress?.(entry, position)}
            >
              <Text numberOfLines={1} style={[styles.name, isSelected && { color: RED }]}>
                {entry.name}
              </Text>
              <Icon name="icon-right" size={14} color="#eee" />
            </Touch>
          );
        })}
      </ScrollView>
    </View>
  );
}

const LINE = { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: '#eee' };

const styles = StyleSheet.create({
  panel: { height: '100%', backgroundColor: tint.white },
  heading: { padding: 15, ...LINE },
  title: { fontSize: 14, fontWeight: 'bold', color: '#333' },
  row: { flexDirection: 'row', alignItems: 'center', height: 40, paddingHorizontal: 15, ...LINE },
  selected: { backgroundColor: 'rgba(225,75,74,.1)' },
  name: { flex: 1, fontSize: 13, color: '#999' },
});
