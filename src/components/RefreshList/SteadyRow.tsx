// A row of a list. A screen that is drawn anew mostly shows the same rows: such a row is left alone, and what is pressed
// in it runs the latest handlers all the same.
import { cloneElement, memo, type ReactElement, useRef } from 'react';

import type { RowDrawer } from './props';

interface Props {
  item: unknown;
  index: number;
  draw: RowDrawer<unknown>;
  /** Another one draws the row anew, though it shows the same. */
  renderToken: number;
  extraData: unknown;
}

type Element = ReactElement<Record<string, unknown>>;
type Handler = (...values: unknown[]) => unknown;

/** Other functions may draw. */
const isHandler = (name: string, value: unknown) =>
  /^on[A-Z]/.test(name) && typeof value === 'function';

export const SteadyRow = memo(({ draw, item, index, renderToken, extraData }: Props) => {
  const next = draw({ item, index }) as Element | null;
  const drawn = useRef<{ from: Element; as: Element; signs: unknown[] }>(null);
  const latest = useRef(next);
  latest.current = next;
  if (!next) return null;

  const signs = [item, renderToken, extraData];
  const isSame =
    drawn.current?.signs.every((sign, place) => sign === signs[place]) &&
    showsSame(drawn.current.from, next);
  if (!isSame) {
    const handlers = Object.entries(next.props)
      .filter(([name, value]) => isHandler(name, value))
      .map(([name]): [string, Handler] => [
        name,
        (...values) => (latest.current?.props[name] as Handler)(...values),
      ]);
    drawn.current = { from: next, as: cloneElement(next, Object.fromEntries(handlers)), signs };
  }
  return drawn.current!.as;
});
SteadyRow.displayName = 'SteadyRow';

function showsSame(one: Element, other: Element) {
  const names = Object.keys(one.props);
  return (
    one.type === other.type &&
    one.key === other.key &&
    names.length === Object.keys(other.props).length &&
    names.every((name) => {
      const [before, now] = [one.props[name], other.props[name]];
      return before === now || (isHandler(name, before) && isHandler(name, now));
    })
  );
}
