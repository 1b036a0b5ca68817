// Picks a date, a time or both on a card at the bottom of the screen.
import { createRef } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { Popup } from '../popup/Popup';
import { SheetButton } from '../popup/SheetButton';
import { WidgetPalette } from '../WidgetPalette';
import { EMPTY_VALUE, type TimePickerValue } from './dateWheels';
import {
  TimePickerView,
  type TimePickerViewHandle,
  type TimePickerViewProps,
} from './TimePickerView';

export type { TimePickerValue };

/**
 * `type` picks one of the built-in formats, and that choice is used just when `format` is missing
 * or empty. It also picks the default title, so `type` still matters next to a custom `format`.
 */
export interface TimePickerOptions {
  type?: 'date' | 'time' | 'full';
  /** The wheels, as in `TimePickerView`. */
  format?: readonly string[];
  /** A text, or its key in the language pack. */
  title?: string;
  cancelTitle?: string;
  confirmTitle?: string;
  cancelStyle?: StyleProp<ViewStyle>;
  cancelTextStyle?: StyleProp<TextStyle>;
  confirmStyle?: StyleProp<ViewStyle>;
  confirmTextStyle?: StyleProp<TextStyle>;
  titleStyle?: StyleProp<ViewStyle>;
  titleTextStyle?: StyleProp<TextStyle>;
  /**
   * The four omitted props belong to `open`, which sets them itself after spreading these.
   */
  pickProps?: Omit<TimePickerViewProps, 'format' | 'value' | 'onChange' | 'ref'>;
}

const colors = WidgetPalette.TimePicker;
/**
 * A digit completes the key: 1 for the cancel button, 2 for the confirm button, 4 for the title of
 * a pure date and 3 for the title of the other types.
 */
const TEXTS = 'system.date_time_picker.dtpt_';
const DATE_FORMAT = ['YYYY', '-', 'MM', '-', 'DD'];
const TIME_FORMAT = ['HH', ':', 'mm', ':', 'ss'];
/**
 * The empty text in `full` is a separator too: it takes a narrow column between the date and the
 * time and counts as a place in `select`.
 */
const FORMATS = {
  date: DATE_FORMAT,
  time: TIME_FORMAT,
  full: [...DATE_FORMAT, '', ...TIME_FORMAT],
};

export class TimePicker extends Popup {
  /** `callback` gets "" if the user clears the value. The callback may open another picker. */
  static open(
    value: string | null = '',
    callback?: (value: string, data: TimePickerValue) => unknown,
    options: TimePickerOptions = {},
  ) {
    const { type = 'full', format } = options;
    const view = createRef<TimePickerViewHandle>();
    // Holds the last reported wheels. The view also reports once after mounting, so confirming
    // without turning a wheel returns the initial value and not the empty one.
    let shown = EMPTY_VALUE;
    // Closes before calling back. In the opposite order, the close could hit a picker that the
    // callback has just opened.
    const finish = (data: TimePickerValue) => {
      TimePicker.close();
      callback?.(data.value, data);
    };
    return TimePicker.present({
      kind: 'pull',
      content: (
        <View style={styles.card}>
          <View style={styles.top}>
            <SheetButton
              title={options.cancelTitle ?? `${TEXTS}1`}
              pressedColor={colors.touchActive}
              style={[styles.button, options.cancelStyle]}
              textStyle={[styles.cancel, options.cancelTextStyle]}
              onPress={() => finish(EMPTY_VALUE)}
            />
            <View style={[styles.title, options.titleStyle]}>
              <Text numberOfLines={1} style={[styles.titleText, options.titleTextStyle]}>
                {GOD.fn.lang(options.title ?? `${TEXTS}${type === 'date' ? 4 : 3}`)}
              </Text>
            </View>
            <SheetButton
              title={options.confirmTitle ?? `${TEXTS}2`}
              pressedColor={colors.touchActive}
              style={[styles.button, options.confirmStyle]}
              textStyle={[styles.confirm, options.confirmTextStyle]}
              onPress={() => {
                // `finish` receives whatever `shown` holds at that moment, so wheels that are
                // still turning have to report first. Otherwise a quick tap would return the row
                // from before the turn.
                view.current?.settle();
                finish(shown);
              }}
            />
          </View>
          <TimePickerView
            {...options.pickProps}
            ref={view}
            format={format?.length ? format : (FORMATS[type] ?? FORMATS.full)}
            value={value ?? ''}
            onChange={(data) => {
              // A plain variable is enough, because nothing on the card is drawn from it and no
              // render is needed.
              shown = data;
            }}
          />
          <View style={{ height: GOD.SAFE_INSETS.bottom }} />
        </View>
      ),
    });
  }
}

/**
 * The top bar is split 1:3:1, so the title gets three fifths of the width and each button one
 * fifth.
 */
const styles = StyleSheet.create({
  card: {
    width: '100%',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    overflow: 'hidden',
    backgroundColor: colors.container,
  },
  top: { flexDirection: 'row', height: 45 },
  button: { flex: 1 },
  cancel: { fontSize: 15, color: colors.cancelText },
  confirm: { fontSize: 15, color: colors.confirmText },
  title: { flex: 3, alignItems: 'center', justifyContent: 'center' },
  titleText: { fontSize: 16, fontWeight: 'bold', color: colors.titleColor },
});
