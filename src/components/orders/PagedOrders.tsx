// The list of orders in one state. The page reloads and searches the list through `ref`.
import { type ReactElement, type Ref, useImperativeHandle, useRef, useState } from 'react';

import type { ActionName } from '@/app/server/actionTable';
import { readRecord } from '@/app/server/ask';
import type { PageShape, Shape, Told } from '@/utils/shape';

import { PagedList, type PagedListHandle } from '../RefreshList';
import { orderList } from './orderLook';

export interface PagedOrdersHandle {
  /** True if all orders are shown, false for search results. */
  isWhole(): boolean;
  reload(): void;
  /** Ends a search and loads all orders again. */
  refresh(): void;
  search(word: string): void;
}

interface Props<RowShape extends Shape, CountShape> {
  ref?: Ref<PagedOrdersHandle>;
  action: ActionName;
  /** "": all states. */
  state: number | string;
  page: PageShape<RowShape>;
  /** Shape of the numbers of orders per state, which each answer contains. */
  counts: CountShape;
  onCounts(counts: Told<CountShape>): void;
  /** Shown in an empty list. */
  icon: string;
  /** The order may call `reload` to load the list again. */
  renderOrder(order: Told<RowShape>, reload: () => void): ReactElement;
}

export function PagedOrders<const RowShape extends Shape, const CountShape extends Shape>({
  ref,
  state,
  counts,
  onCounts,
  icon,
  renderOrder,
  ...request
}: Props<RowShape, CountShape>) {
  const [word, setWord] = useState('');
  const list = useRef<PagedListHandle<Told<RowShape>>>(null);
  const reload = () => void list.current?.reload();
  useImperativeHandle(ref, () => ({
    isWhole: () => word === '',
    reload,
    refresh() {
      if (word !== '') setWord('');
      else reload();
    },
    search(next) {
      // Submitting the same word again repeats the search.
      if (next !== word) setWord(next);
      else void list.current?.reload(true);
    },
  }));
  return (
    <PagedList
      {...orderList}
      {...request}
      ref={list}
      fields={{ state }}
      word={word}
      ListLoadComponentIcon={{ name: icon, width: 107 }}
      renderItem={({ item }) => renderOrder(item, reload)}
      onAnswer={(answer) => onCounts(readRecord(answer, counts))}
    />
  );
}
