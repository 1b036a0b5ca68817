// The message box over a dimmed screen, with a text and an icon for its type. Only one is shown at a time.
import { type ComponentType, createElement, type ReactNode } from 'react';

import { keyboard } from '@/platform/keyboard/keyboard';
import { overlay, type OverlayView } from '@/platform/overlay/layers';
import { speak } from '@/platform/system/speak';

export interface ToastOverlayOptions {
  /** How long the box is shown, in ms. */
  duration: number;
  process: boolean;
  /** Touches outside the box reach the screen. */
  toast: boolean;
  /** The back key closes the box. */
  isBackClose: boolean;
  /** A tap outside the box closes it. */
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

/** Counts the messages. Each gets a new box, so that it is shown for its full time. */
let count = 0;

export class ToastOverlay {
  static dom: OverlayView | null = null;
  /** Renders the box. `App` sets it. */
  static Box: ComponentType<ToastBoxProps> = () => null;

  static show(text: unknown, type = '', options: Partial<ToastOverlayOptions> = {}) {
    keyboard.dismiss();
    const settings = { ...DEFAULTS, ...options };
    const title = String(text ?? '') || 'Loading...';
    const content = createElement(ToastOverlay.Box, {
      ...settings,
      key: ++count,
      visible: true,
      type,
      title,
      hide: () => ToastOverlay.hide(),
    });
    // The box handles the back key even if the key doesn't close it.
    const onCloseRequest = () => {
      if (settings.isBackClose) ToastOverlay.hide();
    };
    if (ToastOverlay.dom && overlay.isShown(ToastOverlay.dom.key)) {
      ToastOverlay.dom.update({ content, onCloseRequest });
    } else {
      ToastOverlay.dom = overlay.show({ kind: 'view', level: 'message', content, onCloseRequest });
    }
    speak(title);
    return ToastOverlay.dom;
  }

  static hide(box: OverlayView | null = ToastOverlay.dom) {
    if (!box) return;
    overlay.hide(box.key);
    if (box === ToastOverlay.dom) ToastOverlay.dom = null;
  }
}
