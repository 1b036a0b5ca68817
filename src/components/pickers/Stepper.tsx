// A quantity between a minus and a plus button. A tap on the number opens the keypad.
import {
  isValidElement,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';

import { space, tint } from '@/app/look';
import { between } from '@/utils/between';

import { FIGURES } from '../pay/figures';
import { PopKeyboard } from '../pay/PopKeyboard';
import { Touch } from '../Touch';

interface Props extends Omit<ViewProps, 'ref'> {
  ref?: Ref<{ getValue(): number }>;
  /** The initial number. */
  defaultValue?: number;
  /** If given, the buttons change this value instead of the shown number. */
  value?: number;
  step?: number;
  min?: number;
  max?: number;
  onChange?: (value: number) => unknown;
  valueFormat?: (value: number) => string;
  valueStyle?: StyleProp<TextStyle>;
  subButton?: ReactNode;
  addButton?: ReactNode;
  btnStyle?: StyleProp<ViewStyle>;
  btnTextStyle?: StyleProp<TextStyle>;
  showSeparator?: boolean;
  disabled?: boolean;
  /** False only dims the buttons; they still work. */
  editable?: boolean;
}

const DIMMED = 0.35;

export function Stepper({
  ref,
  defaultValue = 0,
  value,
  step = 1,
  min = Number.MIN_SAFE_INTEGER,
  max = Number.MAX_SAFE_INTEGER,
  onChange,
  valueFormat,
  valueStyle,
  subButton = '－',
  addButton = '＋',
  btnStyle,
  btnTextStyle,
  showSeparator = true,
  disabled = false,
  editable = false,
  ...rowProps
}: Props) {
  const [shown, setShown] = useState(value || defaultValue);
  // The user may press several keys between two renders.
  const latest = useRef(shown);
  const report = useRef(onChange);
  report.current = onChange;
  useImperativeHandle(ref, () => ({ getValue: () => latest.current }));

  const change = (next: number) => {
    latest.current = between(next, min, max);
    setShown(latest.current);
    report.current?.(latest.current);
  };
  const move = (distance: number) => change((value ?? latest.current) + distance);
  const typeDigit = (key: string) => {
    const digits = String(latest.current);
    change(Number(key === '' ? digits.slice(0, -1) : digits + key) || 0);
  };

  const format = (number: number) => (valueFormat ? valueFormat(number) : number);
  // Shown above the keys, because the keypad may cover the stepper.
  const renderTyped = () => <Text style={[styles.typed, FIGURES]}>{format(latest.current)}</Text>;

  const style = StyleSheet.flatten([styles.row, rowProps.style]);
  const separator = showSeparator && (
    <View
      style={[styles.separator, { width: style.borderWidth, backgroundColor: style.borderColor }]}
    />
  );
  const button = (content: ReactNode, label: string, distance: number, isAtBound: boolean) => (
    <Touch
      accessibilityLabel={label}
      style={!disabled && (!editable || isAtBound) && styles.dimmed}
      onPress={() => move(distance)}
    >
      {isValidElement(content) ? (
        content
      ) : (
        <View style={[styles.button, btnStyle]}>
          <Text style={[styles.text, btnTextStyle]}>{content}</Text>
        </View>
      )}
    </Touch>
  );
  return (
    <View {...rowProps} style={[style, disabled && styles.disabled]}>
      {button(subButton, '减少', -step, shown <= min)}
      {separator}
      <Touch
        accessibilityLabel={`数量 ${shown}`}
        style={styles.number}
        onPress={() => PopKeyboard.open(typeDigit, { dot: false, renderTop: renderTyped })}
      >
        <Text numberOfLines={1} style={[styles.text, FIGURES, valueStyle]}>
          {format(shown)}
        </Text>
      </Touch>
      {separator}
      {button(addButton, '增加', step, shown >= max)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: 'rgba(0,0,0,.2)',
    borderRadius: 2,
  },
  disabled: { opacity: DIMMED, pointerEvents: 'none' },
  separator: { alignSelf: 'stretch' },
  button: {
    width: 30,
    height: 30,
    marginHorizontal: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dimmed: { opacity: DIMMED },
  number: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 40,
    marginHorizontal: space.near,
  },
  text: { fontSize: 13, color: '#333333' },
  typed: { textAlign: 'center', lineHeight: 44, fontSize: 20, backgroundColor: tint.white },
});
