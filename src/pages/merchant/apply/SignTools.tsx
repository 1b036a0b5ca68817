// The tool bar of the drawing board: shapes, line sizes, colours, and what to do with the drawing.
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';

import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import type { Tool } from './shapes';

export interface Pen {
  tool: Tool;
  /** Index into `LINE_SIZES`. */
  size: number;
  color: string;
}

interface Props {
  pen: Pen;
  onPen(pen: Pen): void;
  revoke(): void;
  clear(): void;
  save(): void;
}

export const LINE_SIZES = [3, 6, 9];
export const COLORS = ['#000000', '#FF0000', '#00FF00', '#0000FF', '#FF7700', '#FF00FF', '#00FFFF'];
const TOOLS: [Tool, string, string][] = [
  ['arrow', '箭头', 'icon-df-arrow'],
  ['ellipse', '椭圆', 'icon-df-circle'],
  ['line', '曲线', 'icon-df-curve'],
  ['rectangle', '矩形', 'icon-df-square'],
];

export function SignTools({ pen, onPen, revoke, clear, save }: Props) {
  const [list, setList] = useState<'sizes' | 'colors' | null>(null);
  const choose = (part: Partial<Pen>) => {
    setList(null);
    onPen({ ...pen, ...part });
  };
  return (
    <View>
      {list && (
        <View style={styles.list}>
          {list === 'sizes'
            ? LINE_SIZES.map((height, size) => (
                <Touch key={height} style={styles.choice} onPress={() => choose({ size })}>
                  <View style={[styles.sample, { height }]} />
                </Touch>
              ))
            : COLORS.map((color) => (
                <Touch key={color} style={styles.choice} onPress={() => choose({ color })}>
                  <View style={[styles.swatch, { backgroundColor: color }]} />
                </Touch>
              ))}
        </View>
      )}
      <View style={styles.bar}>
        <Section title="线条选择">
          {TOOLS.map(([tool, label, icon]) => (
            <Touch
              key={tool}
              accessibilityLabel={label}
              style={[styles.tool, tool === pen.tool && styles.chosen]}
              onPress={() => choose({ tool })}
            >
              <Icon name={icon} size={14} color={tool === pen.tool ? tint.white : '#000'} />
            </Touch>
          ))}
        </Section>
        <Section title="粗细 / 颜色">
          <Touch
            accessibilityLabel="粗细"
            style={styles.choice}
            onPress={() => setList(list === 'sizes' ? null : 'sizes')}
          >
            <View style={[styles.sample, { height: LINE_SIZES[pen.size] }]} />
          </Touch>
          <Touch
            accessibilityLabel="颜色"
            style={styles.tool}
            onPress={() => setList(list === 'colors' ? null : 'colors')}
          >
            <View style={[styles.swatch, { backgroundColor: pen.color }]} />
          </Touch>
        </Section>
        <Section title="操作">
          <Action title="撤销" onPress={revoke} />
          <Action title="清空" onPress={clear} />
          <Action title="保存" isMain onPress={save} />
        </Section>
      </View>
    </View>
  );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text style={styles.title}>{title}</Text>
    <View style={styles.row}>{children}</View>
  </View>
);

const Action = ({
  title,
  isMain,
  onPress,
}: {
  title: string;
  isMain?: boolean;
  onPress(): void;
}) => (
  <Touch style={[styles.action, isMain && styles.main]} onPress={onPress}>
    <Text style={isMain ? styles.mainText : styles.text}>{title}</Text>
  </Touch>
);

const BAR_HEIGHT = 70;

const styles = StyleSheet.create({
  bar: {
    height: BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.near,
    backgroundColor: tint.white,
  },
  section: { alignItems: 'center', gap: 6 },
  title: { fontSize: 11, color: tint.faint },
  row: { height: 30, flexDirection: 'row', alignItems: 'center', gap: space.tight },
  tool: { width: 26, height: 26, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: tint.red },
  /** Above the bar, over the drawing. */
  list: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: BAR_HEIGHT,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    paddingVertical: space.near,
    backgroundColor: tint.white,
  },
  choice: { height: 30, justifyContent: 'center' },
  sample: { width: 30, borderRadius: 2, backgroundColor: '#333' },
  swatch: { width: 18, height: 18, borderRadius: 3 },
  action: { paddingHorizontal: 5, paddingVertical: 6, borderRadius: 4 },
  main: { backgroundColor: '#203990' },
  text: { fontSize: 13, color: tint.ink },
  mainText: { fontSize: 13, color: tint.white },
});
