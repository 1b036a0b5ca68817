// The dialog for all questions to the user.
import { isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';

import { WidgetPalette } from '../WidgetPalette';
import {
  type DialogButton,
  DialogButtons,
  type DialogButtonsGiven,
  listButtons,
} from './DialogButtons';
import { Popup, type PopupSettings } from './Popup';

/**
 * The two styles apply to texts. A title or description given as an element is drawn unchanged and
 * brings its own style.
 */
export interface ConfirmTitle {
  title?: ReactNode;
  description?: ReactNode;
  style?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
}

const colors = WidgetPalette.Confirm;
const DEFAULT_TITLE = 'lang.system.confirm_tips';
const BUTTON_HEIGHT = 45;

/**
 * Turns the loose arguments into one heading and one list of buttons, then presents a
 * `ConfirmCard`. The card reports a press by index, and `press` looks it up in that same list.
 */
export class Confirm extends Popup {
  /** The texts may be keys of the language pack. */
  static open(
    title?: string | ConfirmTitle | null,
    buttons?: DialogButtonsGiven,
    options: PopupSettings = {},
  ) {
    // Any object counts as a `ConfirmTitle`, so an element has to be passed as `{ title: element
    // }`.
    const heading = typeof title === 'object' && title !== null ? title : { title };
    const list = listButtons(buttons);
    // Exactly `false` keeps the dialog open, for example after a failed check of the input. A
    // missing handler or one that returns nothing closes it, and so does one that returns a
    // promise, which is not awaited.
    const press = (index: number) => {
      if (list[index]?.onPress?.() !== false) Confirm.close();
    };
    // `options` comes last, so the caller can replace the settings above it, such as the width in
    // `style`.
    return Confirm.present({
      kind: 'popup',
      style: confirmPlace,
      content: <ConfirmCard heading={heading} buttons={list} onPress={press} />,
      ...options,
    });
  }
}

interface CardProps {
  heading: ConfirmTitle;
  buttons: DialogButton<never>[];
  onPress(index: number): void;
}

/**
 * Draws the card alone; opening and closing are left to `onPress` and to whoever shows it.
 */
export const ConfirmCard = ({ heading, buttons, onPress }: CardProps) => (
  <View style={styles.card}>
    <Heading {...heading} />
    <DialogButtons buttons={buttons} height={BUTTON_HEIGHT} colors={colors} onPress={onPress} />
  </View>
);

function Heading({ title, description, style, descriptionStyle }: ConfirmTitle) {
  // An empty or missing title falls back to the default one. `Boolean` turns an empty description
  // into `false`, which draws nothing, whereas a bare 0 would land in the `View` outside a `Text`.
  return (
    <View style={styles.heading}>
      {isValidElement(title) ? (
        title
      ) : (
        <Text numberOfLines={3} style={[styles.title, style]}>
          {GOD.fn.lang(title || DEFAULT_TITLE)}
        </Text>
      )}
      {isValidElement(description)
        ? description
        : Boolean(description) && (
            <Text numberOfLines={3} style={[styles.description, descriptionStyle]}>
              {GOD.fn.lang(description)}
            </Text>
          )}
    </View>
  );
}

/**
 * `as const` keeps the type '70%' instead of string, which a style would not accept as a width.
 */
export const confirmPlace = { width: '70%' } as const;

/**
 * The minimum of 130 is the 85 of the heading plus the 45 of the buttons. With `flexGrow` the
 * heading takes up any space left over, so the buttons stay at the bottom.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 130,
    borderRadius: 13,
    overflow: 'hidden',
    backgroundColor: colors.container,
  },
  heading: {
    flexGrow: 1,
    minHeight: 85,
    justifyContent: 'center',
    paddingVertical: 15,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.titleBorderBottomColor,
  },
  title: {
    paddingHorizontal: 10,
    textAlign: 'center',
    fontSize: 16,
    fontWeight: 'bold',
    color: colors.titleColor,
  },
  description: {
    marginTop: 10,
    paddingHorizontal: 10,
    fontSize: 14,
    lineHeight: 20,
    color: colors.descriptionColor,
  },
});
