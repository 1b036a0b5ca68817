// Orders in one state, page by page. The page around it says when to look again and what to search for.
import { type ReactElement, type Ref, useImperativeHandle, useRef, useState } from 'react';

import type { ActionName } from '@/app/server/actionTable';
import { readRecord } from '@/app/server/ask';
import type { PageShape, Shape, Told } from '@/utils/shape';

import { PagedList, type PagedListHandle } from '../RefreshList';
import { orderList } from './orderLook';

export interface PagedOrdersHandle {
  /** All orders show, not only those that were searched for. */
  isWhole(): boolean;
  reload(): void;
  /** Loads again, all orders instead of those that were searched for. */
  refresh(): void;
  search(word: string): void;
}

interface Props<RowShape extends Shape, CountShape> {
  ref?: Ref<PagedOrdersHandle>;
  action: ActionName;
  /** "" for all. */
  state: number | string;
  page: PageShape<RowShape>;
  /** How many orders there are in each state, as each answer tells. */
  counts: CountShape;
  onCounts(counts: Told<CountShape>): void;
  /** Stands in an empty list. */
  icon: string;
  /** Draws an order, which may have the list loaded again. */
  draw(order: Told<RowShape>, reload: () => void): ReactElement;
}

export function PagedOrders<const RowShape extends Shape, const CountShape extends Shape>({
  ref,
  state,
  counts,
  onCounts,
  icon,
  draw,
  ...asked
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
      // The same word again asks again.
      if (next !== word) setWord(next);
      else void list.current?.reload(true);
    },
  }));
  return (
    <PagedList
      {...orderList}
      {...asked}
      ref={list}
      fields={{ state }}
      word={word}
      ListLoadComponentIcon={{ name: icon, width: 107 }}
      renderItem={({ item }) => draw(item, reload)}
      onAnswer={(answer) => onCounts(readRecord(answer, counts))}
    />
  );
}
