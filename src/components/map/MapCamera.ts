// What part of the map is seen, and how it moves under fingers, after a push and towards a goal.
import { between } from '@/utils/between';

import { scaleOf, type Spot } from './projection';

export interface MapSight extends Spot {
  zoom: number;
}

interface Limits {
  minZoom: number;
  maxZoom: number;
}

const STILL = 200;
const FLIGHT = 350;
/** Share of its speed that a pushed map keeps after each ms. */
const GLIDE = 0.996;
const SLOWEST = 0.02;
const FASTEST = 4;

export class MapCamera {
  private timer: ReturnType<typeof setTimeout> | undefined;
  private frame = 0;
  private isHeld = false;

  constructor(
    public view: MapSight,
    private readonly limits: Limits,
    private readonly onMove: () => void,
    private readonly onStop: () => void,
  ) {}

  /** The spot that lies so many pixels right of and below the middle. */
  spotAt(dx: number, dy: number): Spot {
    const scale = scaleOf(this.view.zoom);
    return { x: this.view.x + dx / scale, y: this.view.y + dy / scale };
  }

  panBy(dx: number, dy: number) {
    const { x, y } = this.spotAt(-dx, -dy);
    this.show({ ...this.view, x, y });
  }

  /** The spot under the fingers stays there. */
  zoomBy(steps: number, dx = 0, dy = 0) {
    const { minZoom, maxZoom } = this.limits;
    const fixed = this.spotAt(dx, dy);
    const zoom = between(this.view.zoom + steps, minZoom, maxZoom);
    const scale = scaleOf(zoom);
    this.show({ x: fixed.x - dx / scale, y: fixed.y - dy / scale, zoom });
  }

  hold() {
    this.isHeld = true;
    this.halt();
  }

  letGo() {
    this.isHeld = false;
    this.waitForStill();
  }

  /** Goes on at the given speed in px per ms, ever slower. */
  push(vx: number, vy: number) {
    const speed = Math.hypot(vx, vy);
    const bound = Math.min(1, FASTEST / (speed || 1));
    let last = Date.now();
    let kept = bound;
    this.animate(() => {
      const now = Date.now();
      const passed = now - last;
      last = now;
      kept *= GLIDE ** passed;
      this.panBy(vx * kept * passed, vy * kept * passed);
      return speed * kept > SLOWEST;
    });
  }

  flyTo(goal: MapSight) {
    const from = this.view;
    this.ease((way) => {
      const partWay = (a: number, b: number) => a + (b - a) * way;
      this.show({
        x: partWay(from.x, goal.x),
        y: partWay(from.y, goal.y),
        zoom: partWay(from.zoom, goal.zoom),
      });
    });
  }

  easeZoom(steps: number, dx = 0, dy = 0) {
    let done = 0;
    this.ease((way) => {
      this.zoomBy(steps * (way - done), dx, dy);
      done = way;
    });
  }

  show(view: MapSight) {
    this.view = view;
    this.onMove();
    this.waitForStill();
  }

  halt() {
    cancelAnimationFrame(this.frame);
    clearTimeout(this.timer);
  }

  /** Runs from 0 to 1, fast at first. */
  private ease(move: (way: number) => void) {
    const start = Date.now();
    this.animate(() => {
      const share = Math.min(1, (Date.now() - start) / FLIGHT);
      move(1 - (1 - share) ** 3);
      return share < 1;
    });
  }

  private animate(step: () => boolean) {
    this.halt();
    const next = () => {
      if (step()) this.frame = requestAnimationFrame(next);
    };
    this.frame = requestAnimationFrame(next);
  }

  private waitForStill() {
    clearTimeout(this.timer);
    if (!this.isHeld) this.timer = setTimeout(this.onStop, STILL);
  }
}
