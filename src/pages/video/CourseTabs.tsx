// The tabs of the course pages.
import { StyleSheet } from 'react-native';

import { tint } from '@/app/look';
import { TabBar } from '@/components/tabs/TabBar';

interface Props {
  titles: readonly string[];
  index: number;
  onPress(index: number): void;
}

export const CourseTabs = ({ titles, index, onPress }: Props) => (
  <TabBar
    routes={titles.map((title) => ({ key: title, title }))}
    index={index}
    activeColor={GOD.Theme.theme}
    inactiveColor={tint.soft}
    style={styles.bar}
    labelStyle={styles.label}
    activeLabelStyle={styles.active}
    indicatorLineStyle={styles.line}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({
  bar: {
    height: 50,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
    backgroundColor: tint.white,
  },
  label: { fontSize: 15 },
  active: { fontWeight: '700' },
  line: { maxWidth: 80, height: 2 },
});
