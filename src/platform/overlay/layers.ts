// What lies above all screens: popups, sheets, plain views, toasts and the one loading layer.
// This file keeps them and knows no React; OverlayHost draws them.
import type { ReactNode } from 'react';

import { uniqueId } from '@/utils/id';

import { backKey } from '../system/backKey';
import { holdKeys } from '../keyboard/holdKeys';
import { createListeners } from '../listeners';

export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

export type Side = 'bottom' | 'top' | 'left' | 'right';

interface OverlayBase {
  content: ReactNode | ((close: () => void) => ReactNode);
  /** Style of the box that holds the content. */
  style?: object;
  /** How dark everything below becomes: 0 to 1. */
  backdropOpacity?: number;
  /** A modal view takes no close requests: neither a tap beside it nor the back key ends it. */
  modal?: boolean;
  animated?: boolean;
  /** Outlives whatever takes away all layers at once. */
  isLasting?: boolean;
  /** No wait of the screens below holds up this view, nor what is opened over it. */
  isAboveWaits?: boolean;
  /** The content moves up above the soft keyboard. */
  keyboardInsets?: boolean;
  /** Called for a close request instead of closing. */
  onCloseRequest?: () => void;
  onShown?: () => void;
  onHidden?: () => void;
}

export type OverlaySettings = OverlayBase &
  (
    | { kind: 'popup' }
    | { kind: 'pull'; side?: Side }
    /** Fills the window. A message without a backdrop lets touches through wherever its content draws nothing. */
    | { kind: 'view'; level?: 'page' | 'message' }
    /** Stands below a rectangle of the window, or above it; `align` puts edges of both under each other. */
    | { kind: 'anchored'; at: Rect; align?: 'start' | 'end'; isAbove?: boolean; gap?: number }
  );

export interface OverlayView {
  readonly key: string;
  /** Lets the view disappear with its animation, or at once. */
  close(animated?: boolean): void;
  update(settings: Partial<OverlaySettings>): void;
}

export interface OverlayEntry {
  key: string;
  settings: OverlaySettings;
  isClosing: boolean;
  /** Nothing of it is left but its hold on what lies below. */
  isGone: boolean;
}

/** Whether nothing below the view can be reached. */
export const takesTouches = (settings: OverlaySettings) =>
  settings.kind !== 'view' || settings.level !== 'message' || Boolean(settings.backdropOpacity);

export type ToastType = 'success' | 'error' | 'warning' | 'info' | 'none';

export interface ToastEntry {
  id: number;
  text: string;
  type: ToastType;
  /** Above 0: px from the top; below 0: px from the bottom; 0: the centre. */
  offset: number;
}

export interface ToastHandle {
  hide(): void;
}

export interface LoadingState {
  text: string;
  percent: number | null;
  /** The page below can be used meanwhile, and left. */
  isLeavable: boolean;
}

/** One reason for the loading layer. */
export interface Wait {
  /** What the layer says while this is the latest wait. */
  tell(part: Partial<Pick<LoadingState, 'text' | 'percent'>>): void;
  end(): void;
}

export interface OverlayState {
  entries: readonly OverlayEntry[];
  toasts: readonly ToastEntry[];
  loading: LoadingState | null;
}

let state: OverlayState = { entries: [], toasts: [], loading: null };
const listeners = createListeners<[]>();
let backSubscription: { remove(): void } | null = null;

export const overlayState = {
  get: () => state,
  subscribe: listeners.add,
};

function change(part: Partial<OverlayState>) {
  state = { ...state, ...part };
  listenToBackKey();
  listeners.emit();
}

/** Registered with the first view and gone with the last, so it is asked before the screens. */
function listenToBackKey() {
  const isNeeded = state.entries.length > 0 || isHeld();
  if (isNeeded && !backSubscription) backSubscription = backKey.add(answerBackKey);
  if (isNeeded || !backSubscription) return;
  backSubscription.remove();
  backSubscription = null;
}

/** How many of the views lie below the loading layer, from the first one on. */
export function countBelowWaits(entries: readonly OverlayEntry[]) {
  // What leaves the screens to the user takes nothing opened over them along.
  const place = entries.findIndex(
    ({ settings }) => settings.isAboveWaits && takesTouches(settings),
  );
  return place < 0 ? entries.length : place;
}

const isHeld = () => state.loading !== null && !state.loading.isLeavable;

/** The view that a press of the back key is meant for. */
const findTop = () =>
  state.entries
    .slice(isHeld() ? countBelowWaits(state.entries) : 0)
    .findLast(
      ({ settings, isClosing }) =>
        !isClosing && (settings.kind !== 'view' || settings.onCloseRequest),
    );

function answerBackKey() {
  const top = findTop();
  if (top) requestClose(top.key);
  return top !== undefined || isHeld();
}

const find = (key: string) => state.entries.find((entry) => entry.key === key);

const replaceEntry = (key: string, part: Partial<OverlayEntry>) =>
  change({
    entries: state.entries.map((entry) => (entry.key === key ? { ...entry, ...part } : entry)),
  });

/** A tap beside the view or the back key. */
export function requestClose(key: string) {
  const entry = find(key);
  if (!entry || entry.isClosing || entry.settings.modal) return;
  if (entry.settings.onCloseRequest) entry.settings.onCloseRequest();
  else close(key);
}

function close(key: string, animated?: boolean) {
  const entry = find(key);
  if (!entry || entry.isClosing) return;
  // Without a host nobody would end the animation.
  if (listeners.size === 0) removeEntry(key);
  else if (animated ?? entry.settings.animated ?? true) replaceEntry(key, { isClosing: true });
  else leaveHold(key);
}

/** The end of a view, told once. */
export function removeEntry(key: string) {
  const entry = find(key);
  if (!entry) return;
  change({ entries: state.entries.filter((other) => other !== entry) });
  if (!entry.isGone) entry.settings.onHidden?.();
}

/** No second tap of a double tap comes later. It is meant for nothing of what the first one has changed. */
export const DOUBLE_TAP = 360;

/** The end of a view that a press has closed so many ms ago: what lies below can't be pressed by the second tap. */
export function leaveHold(key: string, age = 0) {
  const entry = find(key);
  if (!entry || entry.isGone) return;
  replaceEntry(key, { isClosing: true, isGone: true });
  setTimeout(() => removeEntry(key), DOUBLE_TAP - age);
  entry.settings.onHidden?.();
}

function add(settings: OverlaySettings) {
  const key = `overlay-${uniqueId()}`;
  change({ entries: [...state.entries, { key, settings, isClosing: false, isGone: false }] });
  return key;
}

export const overlay = {
  show(settings: OverlaySettings): OverlayView {
    const key = add(settings);
    return {
      key,
      close: (animated) => close(key, animated),
      update(part) {
        const entry = find(key);
        if (!entry) return;
        replaceEntry(key, { settings: { ...entry.settings, ...part } as OverlaySettings });
      },
    };
  },
  close,
  /** Takes a view away at once. */
  hide: removeEntry,
  /** Takes away every view but the lasting ones. */
  clear() {
    for (const { key, settings } of state.entries) if (!settings.isLasting) removeEntry(key);
  },
  /** A press has changed the page: its second tap is meant for nothing on the new one. */
  holdSecondTap: () => leaveHold(add({ kind: 'popup', content: null })),
  isShown: (key: string) => find(key)?.isClosing === false,
  /** Whether the back key belongs to a layer and not to the screen below. */
  takesBackKey: () => isHeld() || findTop() !== undefined,
};

const TOAST_DURATION = 2000;

export const toast = {
  show(
    text: string,
    {
      type = 'none',
      offset = 0,
      duration = TOAST_DURATION,
    }: { type?: ToastType; offset?: number; duration?: number } = {},
  ): ToastHandle {
    // A server that is content may say nothing.
    if (text === '') return { hide() {} };
    const id = uniqueId();
    const hide = () => change({ toasts: state.toasts.filter((entry) => entry.id !== id) });
    // Two messages at one place would cover each other: the newer one stays.
    const others = state.toasts.filter((entry) => entry.offset !== offset);
    change({ toasts: [...others, { id, text, type, offset }] });
    setTimeout(hide, duration);
    return { hide };
  },
};

interface Waiting {
  id: unknown;
  shown: LoadingState;
  isLasting: boolean;
  /** What only loads a page is shown over that page alone. */
  page?: unknown;
}

/** Who waits, the latest last. The layer stays until the last of them has ended. */
let waits: readonly Waiting[] = [];
/** The page in front. */
let frontPage: unknown = null;

/** A wait that holds the user comes before those that don't. */
const shownOf = (all: readonly Waiting[]) =>
  (all.findLast(({ shown }) => !shown.isLeavable) ?? all.findLast(({ page }) => page === frontPage))
    ?.shown ?? null;

function changeWaits(next: typeof waits) {
  waits = next;
  const shown = shownOf(waits);
  if (shown === state.loading) return;
  const wasHeld = isHeld();
  change({ loading: shown });
  if (isHeld() !== wasHeld) holdKeys(isHeld());
}

const endWait = (id: unknown) => changeWaits(waits.filter((wait) => wait.id !== id));

function startWait(text: string, part: Partial<Omit<Waiting, 'shown'>> = {}): Wait {
  const shown = { text, percent: null, isLeavable: 'page' in part };
  const wait: Waiting = { id: {}, isLasting: false, ...part, shown };
  changeWaits([...waits, wait]);
  return {
    tell: (change) => tellWait(wait.id, change),
    end: () => endWait(wait.id),
  };
}

const tellWait = (id: unknown, part: Parameters<Wait['tell']>[0]) =>
  changeWaits(
    waits.map((wait) => (wait.id === id ? { ...wait, shown: { ...wait.shown, ...part } } : wait)),
  );

/** The wait of all who only say `show` and `hide`. */
const COMMON = 'common';

function tellCommon(part: Parameters<Wait['tell']>[0]) {
  if (!waits.some(({ id }) => id === COMMON)) startWait('', { id: COMMON });
  tellWait(COMMON, part);
}

export const loading = {
  /** A wait of its own, which nobody else's `hide` can end. It holds the user until it has ended. */
  wait: (text = '', isLasting = false) => startWait(text, { isLasting }),
  /** The page is being loaded, no more: the user can go on, and leave it. */
  waitForPage: (page: unknown) => startWait('', { page }),
  /** Another page has come to the front. */
  turnTo(page: unknown) {
    frontPage = page;
    changeWaits(waits);
  },
  show: (text = '') => tellCommon({ text, percent: null }),
  hide: () => endWait(COMMON),
  process: (percent: number) => tellCommon({ percent: Math.round(percent) }),
  /** Ends all waits but the lasting ones. */
  clear: () => changeWaits(waits.filter(({ isLasting }) => isLasting)),
};
