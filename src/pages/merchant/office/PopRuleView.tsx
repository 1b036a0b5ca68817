// A card with rules, for a popup that the caller opens.
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { useWindowSize } from '@/platform/layout/window';

import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';

interface Props {
  title?: string;
  content?: string | number;
  close?: () => void;
}

const RED = tint.red;
const CREAM = '#FEFBF2';
const LEAST_HEIGHT = 200;
/** Title row and margins around the text. */
const FRAME = 70;
const BESIDE = 15;

export function PopRuleView({ title = '', content = '', close }: Props) {
  const [textHeight, setTextHeight] = useState(0);
  const room = useWindowSize();
  const height = Math.min(room.height * 0.8, Math.max(LEAST_HEIGHT, textHeight + FRAME));
  return (
    <View style={[styles.card, { width: room.width - 2 * BESIDE, height }]}>
      <View style={styles.clouds}>
        <Icon name="icon-diy-xiangyun3" size={345} />
      </View>
      <View style={styles.titleRow}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      </View>
      <View style={styles.panel}>
        <ScrollView>
          <View
            style={styles.text}
            onLayout={({ nativeEvent }) => setTextHeight(Math.ceil(nativeEvent.layout.height))}
          >
            <Text style={styles.rules}>{content}</Text>
          </View>
        </ScrollView>
      </View>
      <Touch accessibilityLabel="关闭" style={styles.close} onPress={close}>
        <Icon name="icon-df-close2" size={22} color={tint.white} />
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: 7,
    paddingBottom: 7,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: RED,
  },
  clouds: { position: 'absolute', top: -120, left: 0, right: 0, alignItems: 'center' },
  titleRow: { height: 54, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 45 },
  title: { fontFamily: 'AlimamaShuHeiTi', fontSize: 16, color: CREAM },
  panel: { flex: 1, borderRadius: 12, overflow: 'hidden', backgroundColor: CREAM },
  text: { paddingHorizontal: 14, paddingVertical: 15 },
  rules: { fontSize: 12, lineHeight: 18, color: '#545454' },
  close: { position: 'absolute', top: 0, right: 0, padding: 15 },
});
