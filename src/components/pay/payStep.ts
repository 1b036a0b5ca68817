// The steps of the payment sheet: `PopPayStep` is what callers pass, `StepRecord` is what the sheet stores.
import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { MachineCallbackOptions } from '../machine/checkPage';
import type { PopPayView } from './PopPayView';

export type StepText =
  string | number | { text: string; style?: StyleProp<TextStyle> } | ReactElement;
export type StepKind = 'password' | 'verify' | 'button';

/** `prefix` and `suffix` are shown before and after the amount; `button` is the label of the confirm button. */
export type StepSlots = readonly [
  kind: StepKind,
  title?: StepText | null,
  name?: StepText | null,
  money?: StepText | null,
  prefix?: StepText | null,
  suffix?: StepText | null,
  button?: string | ReactElement | null,
];

export interface PopPayStepItem {
  /** A text, or its key in the language pack; false hides the label column. */
  label?: string | ReactElement | false;
  labelStyle?: StyleProp<TextStyle>;
  /** Several values are shown one below the other. */
  value?: ReactNode | ReactNode[];
  valueStyle?: StyleProp<TextStyle> | StyleProp<TextStyle>[];
  style?: StyleProp<ViewStyle>;
  disable?: boolean;
  [own: string]: unknown;
}

export interface PopPaySelectItem {
  name: string;
  icon?: string | ReactElement;
  disabled?: boolean;
  style?: StyleProp<TextStyle>;
  [own: string]: unknown;
}

export interface PopPayPressEvent {
  /** Index of the completed step. */
  step: number;
  /** The six typed characters; "" on a step without boxes. */
  value: string;
  /** The typed texts by step. */
  data: readonly string[];
  /** Index of the chosen pay method, -1 for none. */
  select: number;
  item?: PopPaySelectItem;
  /** The sheet, which the handler controls. */
  that: PopPayView;
  /** The result of the human-verification check; empty if the step has none. */
  token: Partial<MachineCallbackOptions>;
  store: Record<string, unknown>;
  itemsIndex: number | false;
  itemsValue: PopPayStepItem;
}

export interface PopPayStep {
  type?: StepSlots;
  /** Must return the promise of the step's request: until it settles, the sheet reports no other step. */
  onPress?: (event: PopPayPressEvent) => Promise<unknown>;
  /** Goes on to the next step as soon as this one is complete. */
  autoNext?: boolean;
  /** Kept with the step. The keypad of the next step opens in any case. */
  autoOpen?: boolean | null;
  /** Opens the human-verification check before `onPress` is called. */
  machine?: boolean;
  items?: PopPayStepItem[];
  /** With a number the user can choose a row; the row at this index is chosen at first. */
  itemsIndex?: number | false | null;
  onItemsChange?: (change: {
    stepIndex: number;
    index: number;
    item: PopPayStepItem;
    that: PopPayView;
  }) => void;
}

export interface StepRecord {
  type: StepKind | '';
  title: StepText;
  name: StepText;
  money: StepText;
  prefix: StepText;
  suffix: StepText;
  button: string | ReactElement;
  onPress(event: PopPayPressEvent): Promise<unknown>;
  autoNext: boolean;
  autoOpen: boolean | null;
  machine: boolean;
  items: PopPayStepItem[];
  itemsIndex: number | false;
  onItemsChange: PopPayStep['onItemsChange'];
  isHiddenTitle: boolean;
  isHiddenName: boolean;
  isHiddenValue: boolean;
  isHiddenBody: boolean;
  height: number;
}

export const METHOD_ROW = 55;
const MIN_HEIGHT = 170;

export const hasBoxes = (step: StepRecord | undefined) =>
  step?.type === 'password' || step?.type === 'verify';

const isEmpty = (slot: unknown) => slot === '' || slot === undefined || slot === null;

export function makeStep(step: PopPayStep, hasMethods: boolean, isCard: boolean): StepRecord {
  const [type, title, name, money, prefix, suffix, button] = step.type ?? [];
  const isHiddenTitle = isEmpty(title);
  const isHiddenName = isEmpty(name);
  const isHiddenValue = isEmpty(prefix) && isEmpty(money) && isEmpty(suffix);
  const shape = {
    isHiddenTitle,
    isHiddenName,
    isHiddenValue,
    isHiddenBody: isHiddenName && isHiddenValue,
  };
  const methodRow = hasMethods && type === 'password' ? METHOD_ROW : 0;
  const body = isCard ? cardHeight(shape) : sheetHeight(shape, type === 'button');
  return {
    type: type ?? '',
    title: title ?? '',
    name: name ?? '',
    money: money ?? '',
    prefix: prefix ?? '',
    suffix: suffix ?? '',
    button: button ?? '',
    onPress: typeof step.onPress === 'function' ? step.onPress : async () => {},
    autoNext: step.autoNext === true,
    autoOpen: step.autoOpen ?? null,
    machine: step.machine === true,
    items: step.items ?? [],
    itemsIndex: step.itemsIndex ?? false,
    onItemsChange: step.onItemsChange,
    ...shape,
    height: Math.max(MIN_HEIGHT, body + methodRow),
  };
}

type Shape = Pick<StepRecord, 'isHiddenTitle' | 'isHiddenValue' | 'isHiddenBody'>;

function sheetHeight({ isHiddenTitle, isHiddenValue, isHiddenBody }: Shape, isButton: boolean) {
  const title = isHiddenTitle ? 0 : 30;
  const name = isHiddenBody ? 0 : isHiddenValue ? 10 : 30;
  const value = isHiddenBody ? 0 : isHiddenValue ? 70 : 90;
  return title + name + value + (isButton ? 220 : 135);
}

function cardHeight({ isHiddenTitle, isHiddenValue, isHiddenBody }: Shape) {
  const body = isHiddenBody ? 0 : isHiddenValue ? 70 : 90;
  return (isHiddenTitle ? 0 : 30) + 55 + 69 + body;
}
