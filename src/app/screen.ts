// What a screen receives from its navigator, and the settings and functions that it can define.
import type { Component, ComponentClass } from 'react';

import type { NavigationEvents } from './GodContext';
import type { Target } from './routes';
import type { StatusBarStyle } from '@/platform/types';

/** Height of the tab bar, without the safe area below it. */
export const TAB_BAR = 60;

/** Sent before a screen closes; `preventDefault` keeps the screen open. */
export interface BeforeRemoveEvent {
  preventDefault(): void;
  data: { action: unknown };
}

/** The functions that a back button needs. */
export type WayBack = Pick<ScreenNavigation, 'isFocused' | 'goBack'>;

/** Goes back from a page, but not if the user has already left it: a double tap would also close the next page. */
export function leavePage(navigation: WayBack) {
  if (navigation.isFocused()) navigation.goBack();
}

export interface ScreenNavigation extends NavigationEvents {
  navigate(...target: Target): void;
  replace(...target: Target): void;
  push(...target: Target): void;
  goBack(): void;
  pop(count?: number): void;
  isFocused(): boolean;
  /** State of the screen's navigator: its type, "stack" or "tab", and its open screens. */
  getState(): { type: string; routes: readonly ScreenProps['route'][] };
  dispatch(action: unknown): void;
}

export interface ScreenProps {
  navigation: ScreenNavigation;
  /** The server can open screens too, so a screen reads `params` by their shape. */
  route: { key: string; name: string; params?: unknown };
}

/** Functions that a screen can define; `WrappedContainer` calls them. */
export interface ScreenHooks {
  /** Called when the user returns from another screen or app: the shown data may have changed. */
  onReturn?(): unknown;
  onListenerDidFocus?(event: unknown, appIsBackground: boolean): void;
  onListenerFocus?(event: unknown, appIsBackground: boolean): void;
  onListenerDidBlur?(event: unknown, appIsBackground: boolean): void;
  onListenerBlur?(event: unknown, appIsBackground: boolean): void;
  onListenerBeforeRemove?(event: BeforeRemoveEvent, appIsBackground: boolean): void;
  /** Called for the back key. Return true if the screen has handled it. */
  onListenerBackHandler?(): boolean | void;
  onListenerAppStateChange?(appIsBackground: boolean): void;
}

export interface ScreenSettings {
  /** Name of the param that identifies what the screen shows. If its value changes, the screen restarts. */
  SUBJECT?: string;
  STATUS_BAR_THEME?: StatusBarStyle | '';
  /**
   * The safe area at the bottom: true adds padding, a colour fills the area, a number is the size of the padding, and
   * with false the screen handles the area itself.
   */
  SAFE_VIEW?: boolean | string | number;
}

export type ScreenClass = ComponentClass<ScreenProps> & ScreenSettings;
export type ScreenInstance = Component<ScreenProps> & ScreenHooks;
