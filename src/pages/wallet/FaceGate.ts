// The face check of pages that pay out money. The page can't send anything until it knows that no check is required,
// or until the user has passed the check.
import { leavePage, type ScreenProps } from '@/app/screen';
import { FaceId } from '@/components/pay/FaceId';

interface GuardedPage {
  props: ScreenProps;
  /** null until loaded. */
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

  /** Called after each load and focus. Opens the face check once per visit; cancelling the check leaves the page. */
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
