// A finger on the phone's screen, for gestures other than taps.
import type { CDPSession, Locator, Page } from '@playwright/test';

export interface Point {
  x: number;
  y: number;
}

const STEPS = 8;
/** In ms: one movement per frame. */
const FRAME = 16;
/** In ms: after this time a browser no longer counts the finger as moving. */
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
   * Slides by a distance and then rests: a list that is released in motion would scroll on, and the next tap would only
   * stop it.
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

  /** The system interrupts the touch. */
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

/** The middle of the target, once it has stopped moving. */
export async function placeOf(target: Locator | Point): Promise<Point> {
  if ('x' in target) return target;
  await target.tap({ trial: true });
  const { x, y, width, height } = (await target.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}
