// The list of a server action, page by page. The screen says what to ask and how a row looks; the rest is done here:
//
//   const order = { number: '', title: '', money: '' } as const;
//
//   <PagedList
//     action="order_list"
//     fields={{ status }}
//     rows="resultData"
//     row={order}
//     renderItem={({ item }) => <OrderRow order={item} onPress={() => this.open(item)} />}
//   />
//
// - Other `fields` load the list anew. After a change elsewhere, or on a return to the screen: `ref.reload()`.
// - Rows are known by `key`, `id`, `_id` or `number`; where the server has another name for it, give `identify`.
// - A row is drawn anew when its record or what it is given has changed. When it shows anything else: `extraData`.
// - `placeholderItem` and `placeholder` stand in for the first rows; without them the loading layer does.
import { type Ref, useCallback, useEffect, useImperativeHandle, useRef } from 'react';

import { type LoadMode, type RefreshListModel } from '@/app/RefreshList';
import type { ActionName } from '@/app/server/actionTable';
import { readRecord, refusalOf } from '@/app/server/ask';
import type { Answer, Fields } from '@/app/server/Http';
import { type Shape, type Told } from '@/utils/shape';

import type { RefreshListProps } from './props';
import { RefreshList } from './RefreshList';

export interface PagedListHandle<Row> {
  /** Loads from page 1. Quietly, as after a change or a return to the screen, or with the sign of a pull. */
  reload(isPulled?: boolean): Promise<void>;
  /** The rows on show, and the ways to change them without the server. */
  model(): RefreshListModel<Row> | null;
}

type Drawing<Row> = Omit<RefreshListProps<Row>, 'ref' | 'data' | 'onRefresh' | 'onLoader'>;

interface Props<RowShape extends Shape> extends Drawing<Told<RowShape>> {
  ref?: Ref<PagedListHandle<Told<RowShape>>>;
  action: ActionName;
  /** Others than before load the list anew, and what was asked with the former ones is dropped. */
  fields?: Fields;
  /** Member of the answer that holds the rows, and the shape of a row. */
  rows: string;
  row: RowShape;
  pageSize?: number;
  /** Page 1 from an earlier visit: it is shown instead of asking for it. */
  known?: readonly Told<RowShape>[];
  /** Gets each answer of page 1, for what it tells beside the rows. */
  onAnswer?(answer: Answer): void;
}

const PAGE = 20;

export function PagedList<const RowShape extends Shape>(props: Props<RowShape>) {
  const { ref, action, fields = {}, rows, row, pageSize = PAGE, known, ...others } = props;
  const { onAnswer, ...drawing } = others;
  const list = useRef<RefreshListModel<Told<RowShape>>>(null);
  const latest = useRef({ fields, onAnswer });
  latest.current = { fields, onAnswer };

  const load = useCallback(
    async (mode: LoadMode) => {
      const result = await list.current?.load(
        mode,
        pageSize,
        `@${action}`,
        latest.current.fields,
        (answer) => readRecord(answer, { [rows]: [row] })[rows] as Told<RowShape>[],
      );
      if (!result) return;
      const { success, data } = result;
      if (success && mode !== false) latest.current.onAnswer?.(data);
      if (!success && data.code !== null) GOD.fn.msg(refusalOf(data), 'error');
    },
    [action, pageSize, row, rows],
  );
  useImperativeHandle(ref, () => ({
    reload: (isPulled = false) => load(isPulled || null),
    model: () => list.current,
  }));

  const asked = JSON.stringify([action, fields]);
  const { placeholderItem } = drawing;
  const isFirst = useRef(true);
  useEffect(() => {
    if (isFirst.current && known?.length) {
      isFirst.current = false;
      list.current?.refresh(known, pageSize);
      return;
    }
    if (!isFirst.current) {
      list.current?.reset();
      list.current?.onRedraw();
      list.current?.getRef()?.scrollToOffset({ offset: 0, animated: false });
    }
    isFirst.current = false;
    // Placeholder rows tell by themselves that the list is on its way.
    const wait = placeholderItem ? null : GOD.fn.loading.wait();
    void load(null).finally(() => wait?.end());
  }, [asked]); // eslint-disable-line react-hooks/exhaustive-deps

  return (
    <RefreshList<Told<RowShape>>
      ListEmptyComponent
      {...drawing}
      ref={list}
      onRefresh={() => load(true)}
      onLoader={() => load(false)}
    />
  );
}
