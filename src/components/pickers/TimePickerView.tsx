// Wheels for picking a date, a time or both.
import {
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';

import { tint } from '@/app/look';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { scrollShield } from '@/platform/touch/scrollShield';
import { Wheel, WHEEL_HEIGHT, WHEEL_ROW, type WheelHandle } from '@/platform/lists/Wheel';

import { FIGURES } from '../pay/figures';
import { WidgetPalette } from '../WidgetPalette';
import {
  createWheels,
  moveWheel,
  readWheels,
  type TimePickerValue,
  type YearRange,
} from './dateWheels';

export interface TimePickerViewProps extends YearRange {
  ref?: Ref<TimePickerViewHandle>;
  /** YYYY, MM, DD, HH, mm and ss are wheels; any other text is shown between them. */
  format?: readonly string[];
  /**
   * The text to start from. Passing a different text later rebuilds the wheels, while passing the
   * same one again keeps what the user has turned.
   */
  value?: string;
  /** The relative widths of the wheels. */
  proportion?: readonly number[];
  itemTextStyle?: StyleProp<TextStyle>;
  /** Also called with the initial value. */
  onChange?: (value: TimePickerValue) => void;
}

export interface TimePickerViewHandle {
  /** Reports the current rows of the wheels, even if the wheels are still turning. */
  settle(): void;
}

/**
 * Separators count as places: here MM is place 2 and HH is place 6. `select`, `proportion` and
 * `handles` all use this numbering.
 */
const DEFAULT_FORMAT = ['YYYY', '-', 'MM', '-', 'DD', '', 'HH', '：', 'mm', '：', 'ss'];
const LABELS: Record<string, string> = {
  YYYY: '年',
  MM: '月',
  DD: '日',
  HH: '时',
  mm: '分',
  ss: '秒',
};

/**
 * Keeps the wheels as one `DateWheels` record. A wheel that stops calls `move`, `moveWheel`
 * computes the next record, and `show` stores it, redraws and reports it. The parent gets the
 * result through `onChange`; it sets the wheels through `value` and can ask for an immediate
 * report through the ref.
 */
export function TimePickerView(props: TimePickerViewProps) {
  const { format = DEFAULT_FORMAT, value = '', startYear, numberOfYears, onChange } = props;
  // The initializer runs at mounting. A later change of `format`, `startYear` or `numberOfYears`
  // alone does not rebuild the wheels.
  const [state, setState] = useState(() =>
    createWheels(value, format, { startYear, numberOfYears }),
  );
  // Several wheels may stop between two renders.
  const latest = useRef(state);
  // Holds the callback of the newest render, so `show` can keep an empty dependency list without
  // calling an outdated `onChange`.
  const report = useRef(onChange);
  report.current = onChange;

  // Writes the ref before the state, because the state changes with the next render. A second
  // wheel that stops before then reads the ref and builds on the first move instead of undoing it.
  const show = useCallback((next: typeof state) => {
    latest.current = next;
    setState(next);
    report.current?.(readWheels(next));
  }, []);

  const shownValue = useRef(value);
  useEffect(() => {
    const isSame = shownValue.current === value;
    shownValue.current = value;
    // At mounting both values are equal, so this just reports the wheels made by `useState`. After
    // a change of `value` it builds new ones and reports those.
    show(isSame ? latest.current : createWheels(value, format, { startYear, numberOfYears }));
    // Only a new `value` resets the wheels.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [value]);

  // Indexed by place. Separators leave holes, which `forEach` skips, and an unmounted wheel leaves
  // null, which `?.` skips.
  const handles = useRef<(WheelHandle | null)[]>([]);
  useImperativeHandle(props.ref, () => ({
    settle: () => handles.current.forEach((wheel) => wheel?.settle()),
  }));

  // `moveWheel` returns the same record if nothing changed, so a wheel that reports the row it
  // already had causes neither a render nor a call of `onChange`.
  const move = (place: number, position: number) => {
    const next = moveWheel(latest.current, place, position);
    if (next !== latest.current) show(next);
  };
  const { itemTextStyle } = props;
  // Keeps the same array between renders as long as the caller passes the same style.
  const textStyle = useMemo(() => [styles.text, itemTextStyle], [itemTextStyle]);

  return (
    <View style={styles.wheels} {...scrollShield}>
      <View style={styles.middle} />
      {state.wheels.map(({ token, isFixed, rows }, place) => {
        // The default format adds up to 24 shares: 4 for the year, 3 for each of the other five
        // wheels and 1 for each of the five separators. The year thus gets a sixth of the inner
        // width.
        const weight = props.proportion?.[place] ?? (token === 'YYYY' ? 4 : isFixed ? 1 : 3);
        return (
          <View key={place} style={{ flex: weight }}>
            {isFixed ? (
              <Text style={styles.separator}>{token}</Text>
            ) : (
              <Wheel
                ref={(wheel) => {
                  handles.current[place] = wheel;
                }}
                label={LABELS[token]}
                rows={rows}
                position={state.select[place]!}
                onMove={(position) => move(place, position)}
                textStyle={textStyle}
              />
            )}
          </View>
        );
      })}
      <LinearGradient colors={[BACKGROUND, CLEAR]} style={[styles.fade, styles.above]} />
      <LinearGradient colors={[CLEAR, BACKGROUND]} style={[styles.fade, styles.below]} />
    </View>
  );
}

const BACKGROUND = WidgetPalette.TimePicker.pickerView;
/**
 * Appends a zero alpha to the hex colour, so `pickerView` has to be written with six digits. The
 * fade then ends in the same colour, fully transparent.
 */
const CLEAR = `${BACKGROUND}00`;
/**
 * The space above the middle row. It places the band and also sizes both fades, so each fade ends
 * at the edge of the band.
 */
const FADE_HEIGHT = (WHEEL_HEIGHT - WHEEL_ROW) / 2;

/**
 * `middle` is drawn first and lies behind the wheels, while the fades are drawn last and cover
 * them. Without `pointerEvents: 'none'` the fades would take the touches meant for the rows
 * beneath.
 */
const styles = StyleSheet.create({
  wheels: {
    flexDirection: 'row',
    alignItems: 'center',
    height: WHEEL_HEIGHT,
    paddingHorizontal: 15,
    backgroundColor: BACKGROUND,
  },
  middle: {
    position: 'absolute',
    left: 15,
    right: 15,
    top: FADE_HEIGHT,
    height: WHEEL_ROW,
    borderRadius: 8,
    backgroundColor: tint.panel,
  },
  text: { ...FIGURES, color: WidgetPalette.TimePicker.titleColor },
  separator: { textAlign: 'center', fontSize: 18, color: '#ccc' },
  fade: { position: 'absolute', left: 0, right: 0, height: FADE_HEIGHT, pointerEvents: 'none' },
  above: { top: 0 },
  below: { bottom: 0 },
});
