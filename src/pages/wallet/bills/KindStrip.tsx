// The kinds of bills in a row. Only the first one, the kind of this page, can be paid yet.
import { useRef } from 'react';
import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

/** With more kinds than this, an arrow at the end shows that the row can be scrolled. */
const MOST_IN_SIGHT = 10;
const SCROLLED = 10;

const showClosed = () => GOD.fn.msg('lang.system.no_open', 'info');

export function KindStrip({ kinds }: { kinds: readonly { code_name: string }[] }) {
  const hint = useRef(new Animated.Value(1)).current;
  const isHinting = useRef(true);
  const follow = (offset: number) => {
    const isAtStart = Math.floor(offset) < SCROLLED;
    if (isAtStart === isHinting.current) return;
    isHinting.current = isAtStart;
    hint.setValue(isAtStart ? 1 : 0);
  };
  return (
    <View style={styles.strip}>
      <ScrollView
        horizontal
        role="tablist"
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
      >
        {kinds.map(({ code_name }, index) => (
          <Touch
            key={index}
            accessibilityRole="tab"
            aria-selected={index === 0}
            style={[styles.kind, index === 0 && styles.chosen]}
            onPress={() => index > 0 && showClosed()}
          >
            <Text style={[styles.name, index === 0 && styles.chosenName]}>{code_name}</Text>
          </Touch>
        ))}
      </ScrollView>
      {kinds.length > MOST_IN_SIGHT && (
        <Animated.View testID="more-kinds" style={[styles.hint, { opacity: hint }]}>
          <Icon name="icon-arrow-double-right" size={14} color="rgba(0,0,0,.4)" />
        </Animated.View>
      )}
    </View>
  );
}

const RED = tint.red;

const styles = StyleSheet.create({
  strip: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: tint.line },
  kind: {
    height: 42,
    justifyContent: 'center',
    marginHorizontal: space.apart,
    borderBottomWidth: 2,
    borderBottomColor: 'transparent',
  },
  chosen: { borderBottomColor: RED },
  name: { fontSize: 14, color: tint.faint },
  chosenName: { fontWeight: '600', color: RED },
  hint: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    justifyContent: 'center',
    paddingHorizontal: 6,
    backgroundColor: 'rgba(255,255,255,.85)',
    pointerEvents: 'none',
  },
});
