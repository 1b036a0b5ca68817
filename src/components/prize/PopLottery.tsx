// Opens the prize card above a screen, one at a time.
import type { ScreenNavigation } from '@/app/screen';

import { Popup } from '../popup/Popup';
import { LotteryPack2 } from './LotteryPack2';

type Screen = Pick<ScreenNavigation, 'isFocused' | 'addListener'>;

export class PopLottery extends Popup {
  /**
   * Opens the card at once, or as soon as `screen` is in front again. `onWanted` is called if the user presses one of
   * the two buttons.
   */
  static openOver(screen: Screen, onWanted?: () => void) {
    if (screen.isFocused()) {
      PopLottery.open(onWanted);
      return;
    }
    const stopListening = screen.addListener('focus', () => {
      stopListening();
      PopLottery.open(onWanted);
    });
  }

  private static open(onWanted?: () => void) {
    return PopLottery.present({
      kind: 'popup',
      backdropOpacity: 0.8,
      content: (
        <LotteryPack2
          close={(isWanted) => {
            PopLottery.close();
            if (isWanted) onWanted?.();
          }}
        />
      ),
    });
  }
}
