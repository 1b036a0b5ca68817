// The face check before pages on which money leaves the account.
import { leavePage, type ScreenNavigation } from '@/app/screen';
import { FaceId } from '@/components/pay/FaceId';

export class FaceGate {
  private wasAsked = false;

  constructor(
    private readonly navigation: ScreenNavigation,
    private readonly onPass = () => {},
  ) {}

  /** Once for each visit. Who doesn't want it leaves the page. */
  ask() {
    const { navigation } = this;
    if (this.wasAsked || !navigation.isFocused()) return;
    this.wasAsked = true;
    FaceId.open({ type: 'output_init' }, this.onPass, {
      isForce() {
        FaceId.close();
        leavePage(navigation);
      },
    });
  }
}
