// A row of a list. It renders again only if its props have changed; a press still calls the screen's latest handler.
import { cloneElement, memo, type ReactElement, useRef } from 'react';

import type { RenderRow } from './props';

interface Props {
  item: unknown;
  index: number;
  renderContent: RenderRow<unknown>;
  /** A new value renders the row again even if its props are the same. */
  renderToken: number;
  extraData: unknown;
}

type Element = ReactElement<Record<string, unknown>>;
type Handler = (...values: unknown[]) => unknown;

/**
 * Only `on…` props count as handlers. Any other function may render a part of the row: if it changes, the row renders
 * again.
 */
const isHandler = (name: string, value: unknown) =>
  /^on[A-Z]/.test(name) && typeof value === 'function';

export const SteadyRow = memo(({ renderContent, item, index, renderToken, extraData }: Props) => {
  const next = renderContent({ item, index }) as Element | null;
  const rendered = useRef<{ from: Element; as: Element; inputs: unknown[] }>(null);
  const latest = useRef(next);
  latest.current = next;
  if (!next) return null;

  const inputs = [item, renderToken, extraData];
  const isSame =
    rendered.current?.inputs.every((input, place) => input === inputs[place]) &&
    showsSame(rendered.current.from, next);
  if (!isSame) {
    const handlers = Object.entries(next.props)
      .filter(([name, value]) => isHandler(name, value))
      .map(([name]): [string, Handler] => [
        name,
        (...values) => (latest.current?.props[name] as Handler)(...values),
      ]);
    rendered.current = { from: next, as: cloneElement(next, Object.fromEntries(handlers)), inputs };
  }
  return rendered.current!.as;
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
