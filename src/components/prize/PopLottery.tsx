// Shows the prize card over the screens, one at a time. Whatever closes it, the next one may come.
import { Popup } from '../popup/Popup';
import { LotteryPack2 } from './LotteryPack2';

export class PopLottery extends Popup {
  /** `onWanted` is told when the user has pressed one of the two buttons. */
  static open(onWanted?: () => void) {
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
