// Shows the prize card over the screens, one at a time. Whatever closes it, the next one may come.
import type { ScreenNavigation } from '@/app/screen';

import { Popup } from '../popup/Popup';
import { LotteryPack2 } from './LotteryPack2';

type Screen = Pick<ScreenNavigation, 'isFocused' | 'addListener'>;

export class PopLottery extends Popup {
  /**
   * Over its own screen only: now, or as soon as that is in front again. `onWanted` is told when the user has pressed
   * one of the two buttons.
   */
  static openOver(screen: Screen, onWanted?: () => void) {
    if (screen.isFocused()) {
      PopLottery.open(onWanted);
      return;
    }
    const forget = screen.addListener('focus', () => {
      forget();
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
