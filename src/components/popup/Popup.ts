// The base class of popups that can be open only once at a time. The classes have only static members.
import { overlay, type OverlaySettings, type OverlayView } from '@/platform/overlay/layers';

export type PopupSettings = Partial<Omit<OverlaySettings, 'kind'>>;

const BACKDROP = 0.6;

export abstract class Popup {
  /** The current view, also during its closing animation. */
  static overlayView: OverlayView | null = null;
  static overlayId: string | null = null;
  /** True from `open` until `close` is called or the view has disappeared. */
  static isOpen = false;

  /** Shows the popup and returns its key, or false if a popup of this class is already open. */
  protected static present(settings: OverlaySettings): string | false {
    if (this.isOpen) return false;
    this.close();
    this.isOpen = true;
    const view = overlay.show({
      backdropOpacity: BACKDROP,
      ...settings,
      onHidden: () => {
        // A new view may have opened during the closing animation of the old one.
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
