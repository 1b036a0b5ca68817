// What a screen gets from its navigator, and what it may tell the frame around it.
import type { Component, ComponentClass } from 'react';

import type { NavigationEvents } from './GodContext';
import type { Target } from './routes';
import type { StatusBarStyle } from '@/platform/types';

/** Height of the tab bar, without the strip that the phone's own gestures need. */
export const TAB_BAR = 60;

/** The event of a screen that is about to go; `preventDefault` keeps it. */
export interface BeforeRemoveEvent {
  preventDefault(): void;
  data: { action: unknown };
}

/** What it takes to leave a page. */
export type WayBack = Pick<ScreenNavigation, 'isFocused' | 'goBack'>;

/** Goes back from a page. One that the user has left meanwhile closes nothing: a second quick press still meets it. */
export function leavePage(navigation: WayBack) {
  if (navigation.isFocused()) navigation.goBack();
}

export interface ScreenNavigation extends NavigationEvents {
  navigate(...target: Target): void;
  replace(...target: Target): void;
  push(...target: Target): void;
  goBack(): void;
  pop(count?: number): void;
  popToTop(): void;
  canGoBack(): boolean;
  isFocused(): boolean;
  /** Of the navigator that shows the screen: "stack" or "tab", and its open screens. */
  getState(): { type: string; routes: readonly ScreenProps['route'][] };
  setParams(params: object): void;
  dispatch(action: unknown): void;
}

export interface ScreenProps {
  navigation: ScreenNavigation;
  /** The server may open a screen as well: its params are read by their shape. */
  route: { key: string; name: string; params?: unknown };
}

/** Functions that a screen may have; the frame calls them on its instance. */
export interface ScreenHooks {
  /** The user is here again, from another screen or another app: what the screen shows may have changed meanwhile. */
  onReturn?(): unknown;
  onListenerDidFocus?(event: unknown, appIsBackground: boolean): void;
  onListenerFocus?(event: unknown, appIsBackground: boolean): void;
  onListenerDidBlur?(event: unknown, appIsBackground: boolean): void;
  onListenerBlur?(event: unknown, appIsBackground: boolean): void;
  onListenerBeforeRemove?(event: BeforeRemoveEvent, appIsBackground: boolean): void;
  /** The back key; true ends the press here. */
  onListenerBackHandler?(): boolean | void;
  onListenerAppStateChange?(appIsBackground: boolean): void;
}

export interface ScreenSettings {
  /** Name of the param that says what the screen shows. If an open screen gets another value, it starts again. */
  SUBJECT?: string;
  STATUS_BAR_THEME?: StatusBarStyle | '';
  /**
   * The strip at the bottom that the phone's own gestures need: true pads it, a colour fills it,
   * a number is a padding of that size, false leaves it to the screen.
   */
  SAFE_VIEW?: boolean | string | number;
}

export type ScreenClass = ComponentClass<ScreenProps> & ScreenSettings;
export type ScreenInstance = Component<ScreenProps> & ScreenHooks;
