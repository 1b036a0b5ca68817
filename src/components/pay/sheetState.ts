// The state of the payment sheet, and how each touch changes it.
import { hasBoxes, METHOD_ROW, type StepRecord } from './payStep';

export interface SheetState {
  stepIndex: number;
  /** The typed texts by step. */
  typed: readonly string[];
  /** Indexes of the detail rows that the user has chosen, by step. */
  chosenItems: Readonly<Record<number, number>>;
  /** Index of the chosen pay method, -1 for none. */
  selectIndex: number;
  isKeyboardOpen: boolean;
  isChoosingMethod: boolean;
  /** The human-verification check covers the step. */
  isChecking: boolean;
  errorMsg: string;
}

type Steps = readonly StepRecord[];

export const CODE_LENGTH = 6;
const METHOD_HEAD = 60;

export const startState = (steps: Steps, selectIndex: number): SheetState => ({
  stepIndex: 0,
  typed: steps.map(() => ''),
  chosenItems: {},
  selectIndex,
  isKeyboardOpen: hasBoxes(steps[0]),
  isChoosingMethod: false,
  isChecking: false,
  errorMsg: '',
});

const withTyped = (state: SheetState, index: number, text: string): SheetState => ({
  ...state,
  typed: state.typed.map((old, place) => (place === index ? text : old)),
});

/** Closes the check and the list of pay methods, and opens the keypad if the step has a code. */
export const backToStep = (state: SheetState, steps: Steps): SheetState => ({
  ...state,
  isChecking: false,
  isChoosingMethod: false,
  isKeyboardOpen: state.isKeyboardOpen || hasBoxes(steps[state.stepIndex]),
});

/** Going back clears the code of the current step. */
export function goTo(state: SheetState, steps: Steps, index: number): SheetState {
  const { stepIndex, isKeyboardOpen } = state;
  const left = index < stepIndex ? withTyped(state, stepIndex, '') : state;
  return backToStep(
    {
      ...left,
      stepIndex: index,
      errorMsg: '',
      isKeyboardOpen: isKeyboardOpen && steps[index]?.type !== 'button',
    },
    steps,
  );
}

/** `key` is "" for the back key. */
export function typeKey(state: SheetState, key: string): SheetState {
  const { stepIndex, typed, errorMsg } = state;
  const before = typed[stepIndex] ?? '';
  const text = key === '' ? before.slice(0, -1) : (before + key).slice(0, CODE_LENGTH);
  return { ...withTyped(state, stepIndex, text), errorMsg: text && errorMsg };
}

/** Clears the code of a step. A check that covers the boxes closes, because the user must type the code again. */
export function emptyStep(state: SheetState, steps: Steps, index: number): SheetState {
  const emptied = withTyped(state, index, '');
  const isCovered = state.isChecking && index === state.stepIndex && hasBoxes(steps[index]);
  return isCovered ? backToStep(emptied, steps) : emptied;
}

export interface SheetSizes {
  check: number;
  methodCount: number;
  /** The maximum number of pay methods shown without scrolling. */
  maxMethods: number;
}

export function heightOf(state: SheetState, steps: Steps, sizes: SheetSizes) {
  const { height } = steps[state.stepIndex]!;
  if (state.isChecking) return sizes.check;
  if (!state.isChoosingMethod) return height;
  const list = Math.min(sizes.methodCount, sizes.maxMethods) * METHOD_ROW;
  return Math.max(list, height - METHOD_HEAD) + METHOD_HEAD;
}
