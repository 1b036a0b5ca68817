// One step of the payment sheet: title, summary, and either six boxes or the confirm button.
import { isValidElement } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';

import { space, tint } from '@/app/look';
import { MiddleCutText } from '@/platform/drawing/MiddleCutText';
import { concealed } from '@/platform/layout/concealed';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';
import { CodeBoxes } from './CodeBoxes';
import { FIGURES } from './figures';
import {
  hasBoxes,
  METHOD_ROW,
  type PopPaySelectItem,
  type StepRecord,
  type StepText,
} from './payStep';
import { StepItems } from './StepItems';

interface Props {
  step: StepRecord;
  isShown: boolean;
  isCard: boolean;
  inputStyle: 1 | 2;
  typed: string;
  errorMsg: string;
  method: PopPaySelectItem | undefined;
  hasMethods: boolean;
  chosenItem: number | false;
  onBoxes(): void;
  onConfirm(): void;
  onMethods(): void;
  onItem(index: number): void;
  onItemsLayout(height: number): void;
}

const colors = WidgetPalette.PopPay;

export function StepPage(props: Props) {
  const { step, isShown, isCard, hasMethods, method, errorMsg } = props;
  const error = <MiddleCutText style={styles.error}>{errorMsg}</MiddleCutText>;
  return (
    <View
      style={[styles.page, { height: step.height }, !isShown && concealed]}
      aria-hidden={!isShown}
    >
      {!step.isHiddenTitle && (
        <View style={styles.title}>{textOf(step.title, styles.titleText)}</View>
      )}
      {!step.isHiddenBody && <Summary step={step} />}
      {step.type === 'password' && hasMethods && (
        <MethodRow method={method} onPress={props.onMethods} />
      )}
      <View style={styles.footer}>
        {hasBoxes(step) && (
          <>
            {isCard && error}
            <CodeBoxes
              text={props.typed}
              isMasked={step.type === 'password'}
              look={props.inputStyle}
              onPress={props.onBoxes}
            />
            {!isCard && error}
          </>
        )}
        {step.type === 'button' && (
          <>
            {!isCard && step.items.length > 0 && (
              <StepItems
                items={step.items}
                chosen={props.chosenItem}
                onChoose={props.onItem}
                onHeight={props.onItemsLayout}
              />
            )}
            {error}
            <ConfirmButton label={step.button} isCard={isCard} onPress={props.onConfirm} />
          </>
        )}
      </View>
    </View>
  );
}

function textOf(slot: StepText, style: StyleProp<TextStyle>) {
  if (isValidElement(slot)) return slot;
  if (typeof slot === 'object') {
    const { text, style: ownStyle } = slot as { text: string; style?: StyleProp<TextStyle> };
    return <Text style={[style, ownStyle]}>{text}</Text>;
  }
  if (slot === '') return null;
  return (
    <Text numberOfLines={2} style={style}>
      {slot}
    </Text>
  );
}

/** A unit that contains digits has the font of the amount. */
const hasFigures = (slot: StepText) =>
  /[\d.,]/.test(typeof slot === 'object' && 'text' in slot ? slot.text : String(slot));

function Summary({ step }: { step: StepRecord }) {
  const { name, prefix, money, suffix, isHiddenName, isHiddenValue } = step;
  const unit = (slot: StepText) => textOf(slot, [styles.unit, hasFigures(slot) && FIGURES]);
  return (
    <View style={[styles.summary, { height: isHiddenValue ? 70 : 90 }]}>
      {!isHiddenName && textOf(name, styles.name)}
      {!isHiddenValue && (
        <View style={styles.value}>
          {unit(prefix)}
          {textOf(money, [styles.money, FIGURES])}
          {unit(suffix)}
        </View>
      )}
    </View>
  );
}

function MethodRow({ method, onPress }: { method: PopPaySelectItem | undefined; onPress(): void }) {
  return (
    <Touch
      onPress={onPress}
      style={styles.methodRow}
      pressedStyle={{ backgroundColor: colors.touchActive }}
    >
      <Text style={styles.methodLabel}>{GOD.fn.lang('system.poppay.type')}</Text>
      {!method && (
        <Text style={styles.methodPlaceholder}>{GOD.fn.lang('system.poppay.select_btn1')}</Text>
      )}
      {method && typeof method.icon === 'string' && <Icon name={method.icon} size={18} />}
      {method && typeof method.icon === 'object' && method.icon}
      {method && (
        <Text numberOfLines={3} ellipsizeMode="middle" style={[styles.methodName, FIGURES]}>
          {method.name}
        </Text>
      )}
      <Icon name="icon-df-right" size={14} color={colors.selIconColor} />
    </Touch>
  );
}

function ConfirmButton({
  label,
  isCard,
  onPress,
}: {
  label: StepRecord['button'];
  isCard: boolean;
  onPress(): void;
}) {
  return (
    <View style={[styles.buttonBox, !isCard && styles.sheetButtonBox]}>
      <Touch
        onPress={onPress}
        style={styles.button}
        pressedStyle={{ backgroundColor: colors.buttonBgActive }}
      >
        {isValidElement(label) ? (
          label
        ) : (
          <Text style={styles.buttonText}>
            {GOD.fn.lang(label || 'system.poppay.check_button')}
          </Text>
        )}
      </Touch>
    </View>
  );
}

const SIDE = 15;

const styles = StyleSheet.create({
  page: { width: '100%', paddingVertical: 15, justifyContent: 'space-between' },
  title: { height: 30, paddingHorizontal: SIDE, alignItems: 'center', justifyContent: 'center' },
  /** Leaves room for the buttons in the corners. */
  titleText: {
    marginHorizontal: 30,
    textAlign: 'center',
    fontSize: 15,
    fontWeight: 'bold',
    color: colors.titleTx,
  },
  summary: {
    paddingHorizontal: SIDE,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.near,
  },
  name: { fontSize: 15, color: colors.typeTx, textAlign: 'center' },
  value: { flexDirection: 'row', alignItems: 'baseline', gap: 2 },
  money: { fontSize: 30, color: colors.payTx2 },
  unit: { fontSize: 24, color: colors.payTx1 },
  methodRow: {
    height: METHOD_ROW,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.near,
    paddingHorizontal: SIDE,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.selWrap,
  },
  methodLabel: { flexGrow: 1, fontSize: 14, color: colors.pay_t1 },
  methodPlaceholder: { fontSize: 14, color: colors.pay_t3 },
  methodName: { flexShrink: 1, fontSize: 13, color: colors.pay_t2 },
  footer: { minHeight: 65, justifyContent: 'flex-end' },
  error: {
    height: 16,
    lineHeight: 16,
    paddingHorizontal: SIDE,
    textAlign: 'center',
    fontSize: 12,
    color: '#FF6049',
  },
  buttonBox: { paddingHorizontal: SIDE },
  sheetButtonBox: { paddingTop: 15, paddingBottom: 70 },
  button: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: colors.buttonBg,
  },
  buttonText: { fontSize: 15, fontWeight: 'bold', color: tint.white },
});
