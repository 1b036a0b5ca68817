// The payment sheet: at most one is open. It asks for the payment password, an SMS code or a press of its button.
import { createRef } from 'react';

import { Popup } from '../popup/Popup';
import { lacksPassword, offerFirstPassword } from './firstPassword';
import type { PopPayStep } from './payStep';
import { type PopPayOptions, PopPayView } from './PopPayView';

export type { PopPayPressEvent, PopPayStep, PopPayStepItem } from './payStep';

export class PopPay extends Popup {
  private static view = createRef<PopPayView>();

  /** The open sheet; not one that is still going away. */
  static get viewRef() {
    return PopPay.isOpen ? PopPay.view.current : null;
  }

  static open(steps: PopPayStep[], options: PopPayOptions = {}) {
    if (!Array.isArray(steps) || !steps.length || PopPay.isOpen) return false;
    PopPay.view = createRef<PopPayView>();
    const key = PopPay.present({
      kind: 'view',
      // It slides in and out by itself, and is not to be seen through.
      style: { opacity: 1 },
      content: <PopPayView {...options} ref={PopPay.view} steps={steps} close={PopPay.dismiss} />,
      onCloseRequest: PopPay.dismiss,
    });
    if (steps[0]!.type?.[0] === 'password') {
      void lacksPassword().then((isLacking) => {
        if (!isLacking || PopPay.overlayId !== key || PopPay.viewRef?.isBusy !== false) return;
        PopPay.close();
        offerFirstPassword();
      });
    }
    return key;
  }

  /** Goes to a step: its index, true for the next one, false for the previous one. */
  static step(target: number | boolean) {
    return PopPay.viewRef?.step(target);
  }

  /** Empties what was typed on a step. */
  static clean(index?: number | true) {
    PopPay.viewRef?.clean(index);
  }

  static override close() {
    PopPay.viewRef?.leave();
    super.close();
  }

  /** The user's way out. There is none while a payment is under way, or a second one could be started beside it. */
  private static dismiss() {
    if (!PopPay.viewRef?.isBusy) PopPay.close();
  }
}
