// The steps of the payment sheet: what callers hand over, and the record that the sheet makes of it.
import type { ReactElement, ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import type { MachineCallbackOptions } from '../machine/checkPage';
import type { PopPayView } from './PopPayView';

export type StepText =
  string | number | { text: string; style?: StyleProp<TextStyle> } | ReactElement;
export type StepKind = 'password' | 'verify' | 'button';

/** Kind, title, name, amount, text before it, text after it, label of the confirm button. */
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
  /** A text or the key of one; false for no label column. */
  label?: string | ReactElement | false;
  labelStyle?: StyleProp<TextStyle>;
  /** Several values stand under each other. */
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
  /** Index of the step that is reported. */
  step: number;
  /** The six typed characters; "" on a step without boxes. */
  value: string;
  /** The typed texts by step. */
  data: readonly string[];
  /** Index of the chosen pay method, -1 for none. */
  select: number;
  item?: PopPaySelectItem;
  /** The sheet, through which the handler goes on. */
  that: PopPayView;
  /** What the human-verification check gave; empty without one. */
  token: Partial<MachineCallbackOptions>;
  store: Record<string, unknown>;
  itemsIndex: number | false;
  itemsValue: PopPayStepItem;
}

export interface PopPayStep {
  type?: StepSlots;
  /** The sheet takes no further report until the promise has settled: that of the step's request. */
  onPress?: (event: PopPayPressEvent) => Promise<unknown>;
  /** Goes on to the next step as soon as this one is complete. */
  autoNext?: boolean;
  /** Asks for the human-verification check before the report. */
  machine?: boolean;
  items?: PopPayStepItem[];
  /** A number makes the rows selectable, with that one chosen at first. */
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
const LEAST_HEIGHT = 170;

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
    machine: step.machine === true,
    items: step.items ?? [],
    itemsIndex: step.itemsIndex ?? false,
    onItemsChange: step.onItemsChange,
    ...shape,
    height: Math.max(LEAST_HEIGHT, body + methodRow),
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
