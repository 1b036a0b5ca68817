// A finger on the phone's screen, for what a tap can't do.
import type { CDPSession, Locator, Page } from '@playwright/test';

export interface Point {
  x: number;
  y: number;
}

const STEPS = 8;
/** Screens follow a finger from frame to frame. */
const FRAME = 16;
/** Long enough for a browser to see that the finger stands still. */
const REST = 100;

export class Finger {
  private constructor(
    private readonly page: Page,
    private readonly screen: CDPSession,
    private at: Point,
  ) {}

  static async down(page: Page, target: Locator | Point) {
    const at = await placeOf(target);
    const finger = new Finger(page, await page.context().newCDPSession(page), at);
    await finger.send('touchStart');
    return finger;
  }

  /**
   * Slides on by so much, as a hand does, and comes to rest: what is let go in motion flies on, and the next tap would
   * only stop it.
   */
  async slide({ x = 0, y = 0 }: Partial<Point>) {
    const { at: from } = this;
    for (let step = 1; step <= STEPS; step++) {
      this.at = { x: from.x + (x * step) / STEPS, y: from.y + (y * step) / STEPS };
      await this.send('touchMove');
      await this.page.waitForTimeout(FRAME);
    }
    await this.page.waitForTimeout(REST);
  }

  async lift() {
    await this.send('touchEnd');
  }

  /** The system takes the touch for itself. */
  async lose() {
    await this.send('touchCancel');
  }

  private async send(type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel') {
    const isDown = type === 'touchStart' || type === 'touchMove';
    await this.screen.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: isDown ? [this.at] : [],
    });
  }
}

/** The middle of something, once it stands still. */
export async function placeOf(target: Locator | Point): Promise<Point> {
  if ('x' in target) return target;
  await target.tap({ trial: true });
  const { x, y, width, height } = (await target.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}
