// A switch such as a like, for a server action that only toggles. The requests are sent one after the other, and only
// once the user has stopped pressing.
import { createQueue } from './serial';
import { debounceFn } from './timing';

/** In ms. A press may be a mistake: if the user undoes it within this time, nothing is sent. */
const SECOND_THOUGHT = 600;

export class Toggle {
  private readonly inTurn = createQueue();
  private isWanted: boolean;
  /** The server's state; null when it is unknown. */
  private isOnServer: boolean | null;
  private presses = 0;
  private settledPresses = 0;

  constructor(
    isOn: boolean,
    /** Sends a change and returns whether the server accepted it; null when that is unknown. */
    private readonly change: (isWanted: boolean) => Promise<boolean | null>,
  ) {
    this.isWanted = isOn;
    this.isOnServer = isOn;
  }

  /** False while the latest press is still to be sent. */
  get isSettled() {
    return this.settledPresses === this.presses;
  }

  press(isWanted: boolean) {
    this.isWanted = isWanted;
    this.presses += 1;
    this.sendLater();
  }

  /** Sends the latest press at once. */
  settle() {
    this.cancel();
    return this.inTurn(this.send);
  }

  cancel() {
    this.sendLater.cancel();
  }

  private readonly send = async () => {
    const { isWanted, presses } = this;
    if (isWanted !== this.isOnServer) {
      const isAccepted = await this.change(isWanted);
      if (isAccepted !== false) this.isOnServer = isAccepted && isWanted;
    }
    this.settledPresses = presses;
  };

  private readonly sendLater = debounceFn(() => this.inTurn(this.send), { wait: SECOND_THOUGHT });
}
