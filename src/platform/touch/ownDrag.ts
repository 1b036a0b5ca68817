// Whether the element under the finger uses a drag itself: a field selects its text, a scroller scrolls.
const FIELD = /^(input|textarea)$/i;
const SCROLLS = /auto|scroll/;

export function hasOwnDrag(target: unknown, isVertical: boolean) {
  for (let at = target as Element | null; at; at = at.parentElement) {
    if (FIELD.test(at.tagName)) return true;
    const { overflowX, overflowY } = getComputedStyle(at);
    const isScroller = isVertical
      ? at.scrollHeight > at.clientHeight && SCROLLS.test(overflowY)
      : at.scrollWidth > at.clientWidth && SCROLLS.test(overflowX);
    if (isScroller) return true;
  }
  return false;
}
