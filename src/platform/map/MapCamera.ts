// The visible part of the map, and its movements: under fingers, after a push, and towards a goal.
import { between } from '@/utils/between';
import { debounceFn } from '@/utils/timing';

import { scaleOf, type Spot, WORLD } from './projection';

export interface MapSight extends Spot {
  zoom: number;
}

const MIN_ZOOM = 6;
const MAX_ZOOM = 21;
const STILL = 200;
const FLIGHT = 350;
/** In px: moves over longer distances are not animated. */
const FARTHEST = 3000;
/** The part of its speed that a pushed map keeps in each ms. */
const GLIDE = 0.996;
const SLOWEST = 0.02;
const FASTEST = 4;

export class MapCamera {
  /** Where the current movement will end, if that is known: the tiles there are loaded in advance. */
  goal: MapSight;
  private readonly stopLater = debounceFn(() => this.onStop(), { wait: STILL });
  private frame = 0;
  private isHeld = false;
  private isGliding = false;

  constructor(
    public view: MapSight,
    private readonly onMove: () => void,
    private readonly onStop: () => void,
  ) {
    this.goal = view;
  }

  /** The spot that is `dx` pixels to the right of the middle and `dy` pixels below it. */
  spotAt(dx: number, dy: number): Spot {
    const scale = scaleOf(this.view.zoom);
    return { x: this.view.x + dx / scale, y: this.view.y + dy / scale };
  }

  panBy(dx: number, dy: number) {
    const { x, y } = this.spotAt(-dx, -dy);
    this.show({ ...this.view, x, y });
  }

  /** The spot at `dx`, `dy` stays at its place on the screen. */
  zoomBy(steps: number, dx: number, dy: number) {
    this.halt();
    this.show(zoomed(this.view, steps, dx, dy));
  }

  /** Stops the map under a finger. Returns true if it was still moving after a push. */
  hold() {
    const { isGliding } = this;
    this.isHeld = true;
    this.halt();
    this.show(this.view);
    return isGliding;
  }

  letGo() {
    this.isHeld = false;
    this.waitForStill();
  }

  /** Continues at the given speed in px per ms, and slows down. */
  push(vx: number, vy: number) {
    const speed = Math.hypot(vx, vy);
    let kept = Math.min(1, FASTEST / (speed || 1));
    let last = Date.now();
    this.animate(() => {
      const now = Date.now();
      const passed = now - last;
      last = now;
      kept *= GLIDE ** passed;
      this.panBy(vx * kept * passed, vy * kept * passed);
      this.isGliding = speed * kept > SLOWEST;
      return this.isGliding;
    });
  }

  /** Moves to the goal, with an animation if it is not too far away. */
  goTo(goal: MapSight) {
    const { view } = this;
    const way = Math.hypot(goal.x - view.x, goal.y - view.y) * scaleOf(view.zoom);
    if (way < FARTHEST) return this.flyTo(goal);
    this.halt();
    this.show(goal);
  }

  /** Zooms with an animation. Steps during the animation are added to the earlier ones. */
  easeZoom(steps: number, dx = 0, dy = 0) {
    this.flyTo(zoomed(this.goal, steps, dx, dy));
  }

  show(view: MapSight, goal = view) {
    const edge = WORLD / 2;
    this.view = { ...view, x: between(view.x, -edge, edge), y: between(view.y, -edge, edge) };
    this.goal = goal;
    this.onMove();
    this.waitForStill();
  }

  halt() {
    cancelAnimationFrame(this.frame);
    this.isGliding = false;
    this.stopLater.cancel();
  }

  private flyTo(goal: MapSight) {
    const from = this.view;
    const start = Date.now();
    const isZoomed = Math.abs(goal.zoom - from.zoom) > 0.01;
    const zoomedOut = (zoom: number) => 1 / scaleOf(zoom) - 1 / scaleOf(from.zoom);
    this.animate(() => {
      const passed = Math.min(1, (Date.now() - start) / FLIGHT);
      const share = 1 - (1 - passed) ** 3;
      const zoom = from.zoom + (goal.zoom - from.zoom) * share;
      // One spot has the same place on the screen before and after the zoom. It keeps this place during the animation.
      const way = isZoomed ? zoomedOut(zoom) / zoomedOut(goal.zoom) : share;
      const view = {
        x: from.x + (goal.x - from.x) * way,
        y: from.y + (goal.y - from.y) * way,
        zoom,
      };
      this.show(view, goal);
      return passed < 1;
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
    if (this.isHeld) this.stopLater.cancel();
    else this.stopLater();
  }
}

function zoomed(view: MapSight, steps: number, dx: number, dy: number): MapSight {
  const zoom = between(view.zoom + steps, MIN_ZOOM, MAX_ZOOM);
  const metres = 1 / scaleOf(view.zoom) - 1 / scaleOf(zoom);
  return { x: view.x + dx * metres, y: view.y + dy * metres, zoom };
}
