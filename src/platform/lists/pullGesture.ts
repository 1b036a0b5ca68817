// Lets a finger or the mouse pull down the content of a scroller in a browser, together with the header above it.
const OPEN = 56;
const SLOP = 8;
/** In px: content that is scrolled by no more than this is still at its top. */
const UNSEEN = 1;
/** In px: the further the user pulls, the less the content moves. It never reaches this limit. */
const LIMIT = 180;
const resisted = (distance: number) => LIMIT * (1 - 1 / (1 + (distance * 0.6) / LIMIT));

interface Point {
  clientX: number;
  clientY: number;
}

export interface PullState {
  refreshing: boolean;
  onRefresh(): void;
}

export function watchPulls(header: HTMLElement, latest: { readonly current: PullState }) {
  const scroller = header.parentElement!;
  const content = header.nextElementSibling as HTMLElement;
  const listening = new AbortController();
  const { signal } = listening;
  let offset = 0;
  let from: Point | null = null;
  let isPulling = false;

  const show = (next: number, isGliding: boolean) => {
    offset = next;
    header.style.setProperty('--pull', String(Math.min(1, next / OPEN)));
    moveBy(content, next, isGliding);
    // If the gap is higher than the header, the header stays in its middle.
    moveBy(header, next - Math.max(0, next - OPEN) / 2, isGliding);
  };

  /** Opens or closes the header. If the list is scrolled, its rows do not move. */
  const settle = () => {
    const { scrollTop } = scroller;
    if (latest.current.refreshing) {
      if (offset === OPEN) return;
      show(OPEN, scrollTop === 0);
      if (scrollTop > 0) scroller.scrollTop = scrollTop + OPEN;
      return;
    }
    const seen = Math.max(0, offset - scrollTop);
    const unseen = offset - seen;
    show(0, false);
    if (unseen) scroller.scrollTop = scrollTop - unseen;
    if (!seen) return;
    // The list updates its layout first, since it may have inserted rows above the visible ones.
    queueMicrotask(() => {
      if (isPulling || latest.current.refreshing) return;
      if (scroller.scrollTop > 0) {
        scroller.scrollTop -= seen;
        return;
      }
      show(seen, false);
      scroller.getBoundingClientRect();
      show(0, true);
    });
  };

  const isAtTop = (target: Element) => {
    for (let node: Element | null = target; node; node = node.parentElement) {
      if (node.scrollTop > UNSEEN) return false;
      if (node === scroller) return true;
    }
    return false;
  };

  const begin = (target: EventTarget | null, { clientX, clientY }: Point) => {
    const isFree = !latest.current.refreshing && target instanceof Element && isAtTop(target);
    from = isFree ? { clientX, clientY } : null;
  };

  const move = (event: Event, { clientX, clientY }: Point) => {
    if (!from || event.defaultPrevented) return;
    const distance = clientY - from.clientY;
    if (!isPulling && (distance < 0 || Math.abs(clientX - from.clientX) > distance)) {
      from = null;
      return;
    }
    // Otherwise the browser uses the gesture itself and sends no further events.
    if (event.cancelable) event.preventDefault();
    if (isPulling) {
      show(resisted(Math.max(0, distance)), false);
      scroller.scrollTop = -distance;
    } else if (distance >= SLOP) {
      isPulling = true;
      from = { clientX, clientY };
      // Like any scrolling, this cancels the press of the element under the finger.
      scroller.dispatchEvent(new Event('scroll'));
    }
  };

  const end = (isDone = true) => {
    const isFar = isPulling && isDone && offset >= OPEN;
    from = null;
    if (!isPulling) return;
    isPulling = false;
    if (isFar) latest.current.onRefresh();
    // In the next frame `refreshing` shows whether the refresh has started.
    requestAnimationFrame(settle);
  };

  scroller.addEventListener(
    'touchstart',
    (event) => {
      if (event.touches.length === 1) begin(event.target, event.touches[0]!);
      else end(false);
    },
    { signal, passive: true },
  );
  scroller.addEventListener('touchmove', (event) => move(event, event.touches[0]!), {
    signal,
    passive: false,
  });
  scroller.addEventListener('touchend', () => end(), { signal });
  scroller.addEventListener('touchcancel', () => end(false), { signal });

  const isTyped = (target: EventTarget | null) =>
    target instanceof Element && target.closest('input, textarea, [contenteditable]') !== null;

  scroller.addEventListener(
    'mousedown',
    (event) => {
      if (event.button !== 0 || isTyped(event.target)) return;
      begin(event.target, event);
      if (!from) return;
      const drag = new AbortController();
      const whileHeld = { signal: drag.signal, capture: true };
      window.addEventListener(
        'mousemove',
        (moved) => {
          move(moved, moved);
          if (!isPulling) return;
          scroller.style.userSelect = 'none';
          getSelection()?.removeAllRanges();
        },
        whileHeld,
      );
      window.addEventListener(
        'mouseup',
        () => {
          drag.abort();
          scroller.style.userSelect = '';
          if (isPulling) swallowClick();
          end();
        },
        whileHeld,
      );
    },
    { signal },
  );

  return { settle, remove: () => listening.abort() };
}

function moveBy({ style }: HTMLElement, distance: number, isGliding: boolean) {
  style.transition = isGliding ? 'transform .3s cubic-bezier(.2,.8,.2,1)' : 'none';
  style.transform = distance ? `translateY(${distance}px)` : '';
}

/** A browser sends a click after any drag of the mouse. */
function swallowClick() {
  const listening = new AbortController();
  window.addEventListener('click', (event) => event.stopPropagation(), {
    capture: true,
    signal: listening.signal,
  });
  setTimeout(() => listening.abort());
}
