// The recent winners, in two moving rows.
import { useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { MarqueeView } from './MarqueeView';

import { Face } from './Face';
import type { RedList } from './redList';

interface Props {
  people: RedList['adArray'];
  isMoving: boolean;
}

export function Winners({ people, isMoving }: Props) {
  const marquee = useRef<MarqueeView>(null);
  // New winners start at the beginning of the movement.
  useEffect(() => {
    const view = marquee.current!;
    if (isMoving) view.start();
    return () => view.stop();
  }, [isMoving, people]);

  const half = Math.ceil(people.length / 2);
  return (
    <MarqueeView ref={marquee} marqueeOnStart={false} speed={0.2} delay={1000}>
      <View style={styles.rows}>
        {[people.slice(0, half), people.slice(half)].map((row, index) => (
          <View key={index} style={[styles.row, index > 0 && styles.second]}>
            {row.map(({ face_url, nickname }, place) => (
              <View key={place} style={styles.pill}>
                <Face url={face_url} size={30} />
                <Text numberOfLines={1} style={styles.name}>
                  {nickname}
                </Text>
              </View>
            ))}
          </View>
        ))}
      </View>
    </MarqueeView>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 10, paddingHorizontal: 12 },
  row: { flexDirection: 'row', gap: 10 },
  second: { paddingLeft: 50 },
  pill: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 3,
    paddingRight: 14,
    borderRadius: 18,
    backgroundColor: 'rgba(90,0,16,.38)',
  },
  name: { maxWidth: 140, fontSize: 13, color: tint.white },
});
