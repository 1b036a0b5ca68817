// The card that shows the user's money.
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

import { Icon } from './icon';
import { fittingFigures } from './pay/figures';

interface CardProps {
  /** Replaces the gradient of the theme. */
  color?: string;
  children: ReactNode;
}

export function GreenCard({ color, children }: CardProps) {
  const { start, end } = GOD.Theme;
  return (
    <LinearGradient
      colors={[color ?? start, color ?? end]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={styles.card}
    >
      {[styles.mark, styles.farMark].map((place, index) => (
        <Icon key={index} name="icon-diy-logo" size={130} color={tint.white} style={place} />
      ))}
      {children}
    </LinearGradient>
  );
}

export const FAINT_WHITE = 'rgba(255,255,255,.85)';

interface FigureProps {
  label: string;
  /** Undefined while unknown. */
  value?: string;
  /** Smaller than the amount, because a large "Q" after it would look like another 0. */
  unit?: string;
  size?: number;
  /** Width for the amount in the narrowest window. */
  room?: number;
  style?: StyleProp<ViewStyle>;
}

/** An amount on the card, with its label above. */
export function CardFigure(props: FigureProps) {
  const { label, value = '--', unit = '', size = 17, room = 80, style } = props;
  const figures = fittingFigures(value + unit, size, room);
  return (
    <View style={[styles.figure, style]}>
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={1} style={[styles.value, figures]}>
        {value}
        {props.value && unit !== '' && (
          <Text style={{ fontSize: 0.75 * figures.fontSize }}>{unit}</Text>
        )}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 12, overflow: 'hidden' },
  mark: { position: 'absolute', right: -24, top: -38, opacity: 0.12 },
  farMark: { position: 'absolute', left: -50, bottom: -70, opacity: 0.08 },
  figure: { gap: space.tight },
  label: { fontSize: 12, color: FAINT_WHITE },
  value: { color: tint.white },
});
