// A row of a settings page with a switch. A press anywhere on the row changes the switch.
import { useEffect, useRef } from 'react';
import { Animated, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { isNativeDriver } from '@/platform/layout/animation';

import { Touch } from '../Touch';

interface Props {
  label: string;
  value: boolean;
  disabled?: boolean;
  /** The colour of the switch when it is on; by default the theme's colour. */
  color?: string;
  style?: StyleProp<ViewStyle>;
  onChange(value: boolean): void;
}

const HEIGHT = 26;
const WIDTH = 46;
const GAP = 2;

export const ToggleRow = ({ label, value, disabled = false, color, style, onChange }: Props) => (
  <Touch
    accessibilityRole="switch"
    accessibilityLabel={label}
    aria-checked={value}
    disabled={disabled}
    onPress={() => onChange(!value)}
    isRow
    style={[styles.row, style]}
  >
    <Text numberOfLines={1} style={styles.label}>
      {label}
    </Text>
    <Toggle isOn={value} isFaint={disabled} color={color} />
  </Touch>
);

interface ToggleProps {
  isOn: boolean;
  isFaint: boolean;
  color?: string;
}

function Toggle({ isOn, isFaint, color = GOD.Theme.theme }: ToggleProps) {
  const way = useRef(new Animated.Value(isOn ? 1 : 0)).current;
  useEffect(() => {
    const motion = Animated.timing(way, {
      toValue: isOn ? 1 : 0,
      duration: 150,
      useNativeDriver: isNativeDriver,
    });
    motion.start();
    return () => motion.stop();
  }, [isOn, way]);
  const translateX = way.interpolate({ inputRange: [0, 1], outputRange: [0, WIDTH - HEIGHT] });
  const backgroundColor = isOn ? color : '#c6c6c6';
  return (
    <Animated.View style={[styles.track, { backgroundColor }, isFaint && styles.faint]}>
      <Animated.View style={[styles.knob, { transform: [{ translateX }] }]} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.apart,
    paddingHorizontal: space.edge,
    backgroundColor: tint.white,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: tint.line,
  },
  label: { flex: 1, fontSize: 15, color: tint.ink },
  track: { width: WIDTH, height: HEIGHT, padding: GAP, borderRadius: HEIGHT / 2 },
  faint: { opacity: 0.4 },
  knob: {
    width: HEIGHT - 2 * GAP,
    height: HEIGHT - 2 * GAP,
    borderRadius: HEIGHT / 2,
    backgroundColor: tint.white,
    boxShadow: '0 1px 3px rgba(0,0,0,.2)',
  },
});
