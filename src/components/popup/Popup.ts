// A popup of which at most one is open. Each kind is a class with only static members that extends this one.
import { keyboard } from '@/platform/keyboard/keyboard';
import { overlay, type OverlaySettings, type OverlayView } from '@/platform/overlay/layers';

export type PopupSettings = Partial<Omit<OverlaySettings, 'kind'>>;

const BACKDROP = 0.6;

export abstract class Popup {
  /** The view now shown; also while it animates away. */
  static overlayView: OverlayView | null = null;
  static overlayId: string | null = null;
  /** From `open` until the view has gone or `close` was called. */
  static isOpen = false;

  /** Shows the popup's view and gives its key, or false while one of its kind is open. */
  protected static present(settings: OverlaySettings): string | false {
    keyboard.dismiss();
    if (this.isOpen) return false;
    this.close();
    this.isOpen = true;
    const view = overlay.show({
      backdropOpacity: BACKDROP,
      ...settings,
      onHidden: () => {
        // The end of an old view says nothing of the one that followed it.
        if (this.overlayView === view) {
          this.overlayView = null;
          this.isOpen = false;
        }
        settings.onHidden?.();
      },
    });
    this.overlayView = view;
    this.overlayId = view.key;
    return view.key;
  }

  static close() {
    this.overlayView?.close();
    this.isOpen = false;
  }
}
