// The one message box over a shade: an icon for the type and the text.
import { type ComponentType, createElement, type ReactNode } from 'react';

import { keyboard } from '@/platform/keyboard/keyboard';
import { overlay, type OverlayView } from '@/platform/overlay/layers';

export interface ToastOverlayOptions {
  /** Time in ms that the box stays. */
  duration: number;
  process: boolean;
  /** A box that only informs: touches beside it go on to the screen. */
  toast: boolean;
  /** The back key closes the box. */
  isBackClose: boolean;
  /** A tap on the shade closes the box. */
  shadeClose: boolean;
  icon?: ReactNode;
  color: string;
}

export interface ToastBoxProps extends ToastOverlayOptions {
  visible: true;
  type: string;
  title: string;
  hide(): void;
}

const DEFAULTS: ToastOverlayOptions = {
  duration: 2000,
  process: false,
  toast: false,
  isBackClose: false,
  shadeClose: true,
  color: '',
};

/** Each message is a box of its own: its time starts anew. */
let count = 0;

export class ToastOverlay {
  static dom: OverlayView | null = null;
  /** Draws the box; the widgets above put theirs in. */
  static Box: ComponentType<ToastBoxProps> = () => null;

  static show(text: unknown, type = '', options: Partial<ToastOverlayOptions> = {}) {
    keyboard.dismiss();
    const settings = { ...DEFAULTS, ...options };
    const content = createElement(ToastOverlay.Box, {
      ...settings,
      key: ++count,
      visible: true,
      type,
      title: String(text ?? '') || 'Loading...',
      hide: () => ToastOverlay.hide(),
    });
    // The box takes every press of the back key, also when it does not close for it.
    const onCloseRequest = () => {
      if (settings.isBackClose) ToastOverlay.hide();
    };
    if (ToastOverlay.dom && overlay.isShown(ToastOverlay.dom.key)) {
      ToastOverlay.dom.update({ content, onCloseRequest });
    } else {
      ToastOverlay.dom = overlay.show({ kind: 'view', level: 'message', content, onCloseRequest });
    }
    return ToastOverlay.dom;
  }

  static hide(box: OverlayView | null = ToastOverlay.dom) {
    if (!box) return;
    overlay.hide(box.key);
    if (box === ToastOverlay.dom) ToastOverlay.dom = null;
  }
}
