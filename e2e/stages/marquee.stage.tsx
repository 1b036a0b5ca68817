import { useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { MarqueeView } from '../../src/pages/member/redpack/MarqueeView';

import { Buttons, useLog } from './Buttons';

const PLACE = { width: 300 };
const KINDS = {
  loop: {},
  once: { loop: false, delay: 300 },
  ticker: { consecutive: true },
  lonely: { consecutive: true, loop: false },
  fast: { speed: 2 },
} as const;

export default function Marquees() {
  const { log, note } = useLog();
  const [width, setWidth] = useState(500);
  // The content is created again only for a new width, since new content restarts a marquee.
  const contents = useMemo(
    () =>
      Object.keys(KINDS).map((name) => (
        <View key={name} testID={name} style={[styles.content, { width }]} />
      )),
    [width],
  );
  const views = useRef<(MarqueeView | null)[]>([]);
  const each = (act: (view: MarqueeView) => void) => () =>
    views.current.forEach((view) => view && act(view));
  return (
    <View style={styles.page}>
      <View style={styles.row}>
        <Buttons
          actions={{
            开始: each((view) => view.start()),
            停止: each((view) => view.stop()),
            正好: () => setWidth(300),
            变长: () => setWidth(500),
          }}
        />
      </View>
      {Object.entries(KINDS).map(([name, settings], index) => (
        <MarqueeView
          key={name}
          ref={(view) => {
            views.current[index] = view;
          }}
          style={PLACE}
          onMarqueeComplete={() => note(name)}
          {...settings}
        >
          {contents[index]}
        </MarqueeView>
      ))}
      <Text testID="log">{log.join(' ')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: 10 },
  row: { flexDirection: 'row', gap: 8 },
  content: { height: 30, backgroundColor: '#f6a54a' },
});
