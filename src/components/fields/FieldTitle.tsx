// The title of a field: always above the field, or inside the empty field until the user enters it.
import { isValidElement, type ReactElement, useState } from 'react';
import {
  Animated,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { WidgetPalette } from '../WidgetPalette';

export interface FieldTitleRecord {
  label: string;
  style?: StyleProp<TextStyle>;
  wrap?: StyleProp<ViewStyle>;
  animate?:
    | boolean
    | { scale?: number; translateX?: number; translateY?: number; bg?: StyleProp<ViewStyle> };
}

type Title = string | ReactElement | FieldTitleRecord;

const recordOf = (title: Exclude<Title, ReactElement>): FieldTitleRecord =>
  typeof title === 'string' ? { label: title } : title;

export const titleText = (title?: Title | null) =>
  title && !isValidElement(title) ? GOD.fn.lang(recordOf(title as string).label) : '';

interface Props {
  indent: number;
  errorColor?: string;
}

function Label({ title, indent, errorColor }: Props & { title: FieldTitleRecord }) {
  return (
    <Text
      numberOfLines={1}
      style={[
        styles.label,
        { paddingLeft: indent },
        title.style,
        errorColor !== undefined && { color: errorColor },
      ]}
    >
      {GOD.fn.lang(title.label)}
    </Text>
  );
}

export function FixedTitle({ title, ...label }: Props & { title: Title }) {
  if (isValidElement(title)) return <View style={styles.fixed}>{title}</View>;
  const record = recordOf(title as Exclude<Title, ReactElement>);
  return (
    <View style={[styles.fixed, record.wrap]}>
      <Label title={record} {...label} />
    </View>
  );
}

interface FloatingProps extends Props {
  title: FieldTitleRecord;
  /** 0: the title is inside the field; 1: the title has moved up. */
  rise: Animated.Value;
  /** The upper padding of a field with several lines. Missing for a single line, whose title is centred. */
  top?: number;
  /** The width of the buttons at the end of the field. */
  end: number;
}

const SCALE = 0.8;
const MULTILINE_RISE = -25;

export function FloatingTitle({ title, rise, top, end, ...label }: FloatingProps) {
  const [size, setSize] = useState({ width: 0, height: 0 });
  const { animate } = title;
  const {
    scale = SCALE,
    // The left edge stays in place although the title gets smaller.
    translateX = -(size.width * (1 - scale)) / 2,
    translateY = top !== undefined ? MULTILINE_RISE : -size.height / 2,
    bg,
  } = typeof animate === 'object' ? animate : {};
  const between = (resting: number, risen: number) =>
    rise.interpolate({ inputRange: [0, 1], outputRange: [resting, risen] });
  return (
    <View style={[styles.floating, { right: end }]}>
      <Animated.View
        style={[
          styles.floatingBox,
          top !== undefined && { justifyContent: 'flex-start', paddingTop: top },
          title.wrap,
          {
            transform: [
              { translateY: between(0, translateY) },
              { translateX: between(0, translateX) },
              { scale: between(1, scale) },
            ],
          },
        ]}
        onLayout={({ nativeEvent: { layout } }) => {
          if (layout.width !== size.width || layout.height !== size.height) setSize(layout);
        }}
      >
        {bg && <View style={[styles.background, bg]} />}
        <Label title={title} {...label} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { fontSize: 14, color: WidgetPalette.Input.title },
  fixed: { marginBottom: 5 },
  floating: {
    position: 'absolute',
    left: 0,
    top: 0,
    bottom: 0,
    flexDirection: 'row',
    pointerEvents: 'none',
  },
  floatingBox: { flexShrink: 1, justifyContent: 'center' },
  background: { position: 'absolute', left: 0, right: 0 },
});
