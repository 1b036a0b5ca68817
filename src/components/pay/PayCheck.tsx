// A sheet with the details of a transaction and one button that asks for the payment password.
import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { space, tint } from '@/app/look';
import { useWindowSize } from '@/platform/layout/window';
import { scrollShield } from '@/platform/touch/scrollShield';
import { between } from '@/utils/between';

import { Icon } from '../icon';
import { Popup } from '../popup/Popup';
import { Prompt } from '../popup/Prompt';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';
import { FIGURES } from './figures';

export interface PayCheckRow {
  /** A text, or its key in the language pack. */
  label?: string;
  /** The second text of a list is shown below the first. */
  value?: string | readonly [string, string?];
}

export interface PayCheckOptions {
  title?: string;
  button?: string;
  /** False hides the line of the amount. */
  amount?: string | false;
  /** Called instead of asking for the password. */
  onPress?: (() => void) | null;
  btnStyle?: StyleProp<ViewStyle>;
  btnFontStyle?: StyleProp<TextStyle>;
}

const colors = WidgetPalette.PayCheck;
const PASSWORD_TEXT = 'lang.system.poppay.check_pass';

export class PayCheck extends Popup {
  /** `callback` gets the typed password. If it returns false, the prompt stays open. */
  static open(
    callback: (password: string) => unknown,
    rows: PayCheckRow[] = [],
    options: PayCheckOptions = {},
  ) {
    const confirm = () => {
      PayCheck.close();
      if (options.onPress) {
        options.onPress();
        return;
      }
      Prompt.open(callback, {
        title: PASSWORD_TEXT,
        placeholder: PASSWORD_TEXT,
        password: true,
      });
    };
    return PayCheck.present({
      kind: 'pull',
      content: (
        <PayCheckView {...options} rows={Array.isArray(rows) ? rows : []} onConfirm={confirm} />
      ),
    });
  }
}

function PayCheckView({
  title = 'lang.system.poppay.check_title',
  button = 'lang.system.poppay.check_button',
  amount = '',
  btnStyle,
  btnFontStyle,
  rows,
  onConfirm,
}: PayCheckOptions & { rows: PayCheckRow[]; onConfirm(): void }) {
  const { lang } = GOD.fn;
  const maxHeight = between(useWindowSize().height * 0.4, 230, 350);
  return (
    <View style={styles.sheet}>
      <View style={styles.head}>
        <Text style={styles.title}>{lang(title)}</Text>
        <Touch style={styles.close} accessibilityLabel="关闭" onPress={() => PayCheck.close()}>
          <Icon name="icon-close" size={22} color={colors.closeIconColor} />
        </Touch>
      </View>
      {amount !== false && <Text style={[styles.amount, FIGURES]}>{amount}</Text>}
      <View {...scrollShield}>
        <ScrollView style={[styles.rows, { maxHeight }]}>
          {rows.map(({ label = '', value = '' }, index) => {
            const [first, second] = typeof value === 'string' ? [value] : value;
            return (
              <View key={index} style={styles.row}>
                <Text style={styles.label}>{lang(label)}</Text>
                <View style={styles.value}>
                  <Text style={styles.first}>{first}</Text>
                  {second !== undefined && <Text style={styles.second}>{second}</Text>}
                </View>
              </View>
            );
          })}
        </ScrollView>
      </View>
      <Touch style={[styles.button, btnStyle]} onPress={onConfirm}>
        <Text style={[styles.buttonText, btnFontStyle]}>{lang(button)}</Text>
      </Touch>
      <View style={{ height: GOD.SAFE_INSETS.bottom }} />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: {
    width: '100%',
    overflow: 'hidden',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: colors.container,
  },
  head: {
    height: 45,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.topBg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.topBorderBottomColor,
  },
  title: { fontSize: 15, fontWeight: '600', color: colors.topT1 },
  close: {
    position: 'absolute',
    right: 0,
    height: 45,
    width: 45,
    alignItems: 'center',
    justifyContent: 'center',
  },
  amount: { paddingTop: 15, textAlign: 'center', fontSize: 22, color: colors.moneyText },
  rows: { minHeight: 230, paddingHorizontal: 15 },
  row: {
    flexDirection: 'row',
    paddingVertical: space.apart,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.itemBorderBottomColor,
  },
  label: { width: 80, fontSize: 14, color: colors.itemT1 },
  value: { flex: 1 },
  first: { fontSize: 14, color: colors.itemT2 },
  second: { marginTop: space.tight, fontSize: 12, color: colors.itemT3 },
  button: {
    height: 45,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.touch2,
  },
  buttonText: { fontSize: 16, fontWeight: '600', color: tint.white },
});
