// Something like a like, which the server turns on or off without being told which: it hears of one change after the
// other, and only once the user has settled.
import { createQueue } from './serial';
import { debounceFn } from './timing';

/** A press may be a mistake: so long in ms the user can take it back before the server hears of it. */
const SECOND_THOUGHT = 600;

export class Toggle {
  private readonly inTurn = createQueue();
  private isWanted: boolean;
  /** What the server has; null when nobody knows. */
  private isKnown: boolean | null;
  private presses = 0;
  private settledPresses = 0;

  constructor(
    isOn: boolean,
    /** Whether the server has taken the change; null when that can't be told. */
    private readonly change: (isWanted: boolean) => Promise<boolean | null>,
  ) {
    this.isWanted = isOn;
    this.isKnown = isOn;
  }

  /** False while the server may still hear of a change. */
  get isSettled() {
    return this.settledPresses === this.presses;
  }

  press(isWanted: boolean) {
    this.isWanted = isWanted;
    this.presses += 1;
    this.tellLater();
  }

  /** Tells the server at once. */
  settle() {
    this.cancel();
    return this.inTurn(this.tell);
  }

  cancel() {
    this.tellLater.cancel();
  }

  private readonly tell = async () => {
    const { isWanted, presses } = this;
    if (isWanted !== this.isKnown) {
      const isTaken = await this.change(isWanted);
      if (isTaken !== false) this.isKnown = isTaken && isWanted;
    }
    this.settledPresses = presses;
  };

  private readonly tellLater = debounceFn(() => this.inTurn(this.tell), { wait: SECOND_THOUGHT });
}
