// The row of buttons at the bottom of a dialog.
import { StyleSheet, View } from 'react-native';

import { space } from '@/app/look';
import { MiddleCutText } from '@/platform/drawing/MiddleCutText';

import { Touch } from '../Touch';

export interface DialogButton<Argument = void> {
  /** A text, or its key in the language pack. */
  text?: string;
  /** If it returns false, the dialog stays open. */
  onPress?: (argument: Argument) => unknown;
  color?: string;
}

/** A cancel button is added to a function or a single button, but not to a list. */
export type DialogButtonsGiven<Argument = void> =
  | ((argument: Argument) => unknown)
  | DialogButton<Argument>
  | DialogButton<Argument>[]
  | null
  | undefined;

const CANCEL = { text: 'lang.system.cancel' };

export function listButtons<Argument>(
  given: DialogButtonsGiven<Argument>,
): DialogButton<Argument>[] {
  if (!given) return [];
  if (Array.isArray(given)) return given;
  if (typeof given === 'function') return [CANCEL, { text: 'lang.system.confirm', onPress: given }];
  return [CANCEL, given];
}

interface Props {
  buttons: DialogButton<never>[];
  height: number;
  colors: {
    wrapBorderTopColor: string;
    touchBorderLeftColor: string;
    touchColor: string;
    touchActive: string;
  };
  onPress(index: number): void;
}

export function DialogButtons({ buttons, height, colors, onPress }: Props) {
  if (!buttons.length) return null;
  return (
    <View style={[styles.row, { height, borderTopColor: colors.wrapBorderTopColor }]}>
      {buttons.map(({ text, color }, index) => (
        <Touch
          key={index}
          style={[
            styles.button,
            index > 0 && { borderLeftWidth: LINE, borderLeftColor: colors.touchBorderLeftColor },
          ]}
          pressedStyle={{ backgroundColor: colors.touchActive }}
          onPress={() => onPress(index)}
        >
          <MiddleCutText style={[styles.text, { color: color || colors.touchColor }]}>
            {GOD.fn.lang(text)}
          </MiddleCutText>
        </Touch>
      ))}
    </View>
  );
}

const LINE = StyleSheet.hairlineWidth;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderTopWidth: LINE },
  button: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.tight,
  },
  text: { fontSize: 15, fontWeight: '500' },
});
