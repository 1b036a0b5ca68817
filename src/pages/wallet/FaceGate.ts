// The face check before pages on which money leaves the account. Until it is known whether one is asked for, and until it
// has passed, nothing can be sent.
import { leavePage, type ScreenProps } from '@/app/screen';
import { FaceId } from '@/components/pay/FaceId';

interface GuardedPage {
  props: ScreenProps;
  /** Null until an answer has come. */
  state: { summary: { is_face: boolean } | null };
  forceUpdate(): void;
}

export class FaceGate {
  private isAsked = false;
  private hasPassed = false;

  constructor(private readonly page: GuardedPage) {}

  get isOpen() {
    const { summary } = this.page.state;
    return summary !== null && (!summary.is_face || this.hasPassed);
  }

  /** With each answer and each focus; it asks once for each visit. Who doesn't want it leaves the page. */
  readonly check = () => {
    const { navigation } = this.page.props;
    if (this.isAsked || !this.page.state.summary?.is_face || !navigation.isFocused()) return;
    const pass = () => {
      this.hasPassed = true;
      this.page.forceUpdate();
    };
    const isForce = () => {
      FaceId.close();
      this.isAsked = false;
      leavePage(navigation);
    };
    this.isAsked = FaceId.open({ type: 'output_init' }, pass, { isForce }) !== false;
  };
}
