// The list of a server action, page by page. The screen says what to ask and how a row looks; the rest is done here:
//
//   const order = { number: '', title: '', money: '' } as const;
//   export const orderPage = { resultData: [order] } as const;
//
//   <PagedList
//     action="order_list"
//     fields={{ status }}
//     page={orderPage}
//     renderItem={({ item }) => <OrderRow order={item} onPress={() => this.open(item)} />}
//   />
//
// - Other `fields` load the list anew. After a change elsewhere, or on a return to the screen: `ref.reload()`.
// - `word` is what the user searches for. The rows stay until those of the new word have come.
// - Rows are known by `key`, `id`, `_id` or `number`. If the server has another name for them, give `identify`; if several
//   rows may share it, let that return "".
// - A row is drawn anew when its record or what it is given has changed. When it shows anything else: `extraData`.
// - `recycles` spares phones much of the drawing while a long list scrolls, where no row has a state of its own.
// - `placeholderItem` and `placeholder` stand in for the first rows, or `ListLoadDataText` tells that they are on their
//   way; without them the loading layer does.
import { type Ref, useCallback, useEffect, useImperativeHandle, useRef } from 'react';

import type { MessageLook } from '@/app/fn';
import { type LoadMode, type RefreshListModel, RefreshStateBase } from './RefreshListModel';
import type { ActionName } from '@/app/server/actionTable';
import { readRecord } from '@/app/server/ask';
import type { Answer, Fields } from '@/app/server/Http';
import { dismissOnDrag } from '@/platform/keyboard/dismissOnDrag';
import { sameRowsOf } from '@/utils/list';
import { whenNewestEnds } from '@/utils/serial';
import { type PageShape, rowsOf, type Shape, type Told } from '@/utils/shape';

import type { RefreshListProps } from './props';
import { RefreshList } from './RefreshList';

export interface PagedListHandle<Row> {
  /**
   * Loads anew. Quietly, as after a change or a return to the screen: then all that was scrolled to comes again, and the
   * user keeps the place. Or page 1 alone, with the sign of a pull.
   */
  reload(isPulled?: boolean): Promise<unknown>;
  /** Takes away what the server has deleted. The other rows stay as they are. */
  remove(isGone: (row: Row) => boolean): void;
  /** The rows on show, and the ways to change them without the server. */
  model(): RefreshListModel<Row> | null;
}

type Drawing<Row> = Omit<RefreshListProps<Row>, 'ref' | 'data' | 'onRefresh' | 'onLoader'>;

export interface PagedListProps<RowShape extends Shape> extends Drawing<Told<RowShape>> {
  ref?: Ref<PagedListHandle<Told<RowShape>>>;
  action: ActionName;
  /** Others than before load the list anew, and what was asked with the former ones is dropped. */
  fields?: Fields;
  /**
   * Further ones as they are at a reload, where the phone is, say: a change of them alone loads nothing. The pages that
   * follow are asked for with those of the rows on show.
   */
  fieldsOfReload?(isPulled: boolean): Fields;
  /** Sent as the field of that name. */
  word?: string;
  /** Shape of an answer; the sandbox answers by the same one. */
  page: PageShape<RowShape>;
  pageSize?: number;
  /** Look of the message that tells a refusal. Null: the list tells in the app's own words that it has not loaded. */
  refusal?: MessageLook | null;
  /** Gets each successful answer, for what it contains besides the rows. */
  onAnswer?(answer: Answer, load: AnsweredLoad): void;
  onRefusal?(answer: Answer): void;
}

export interface AnsweredLoad {
  isFirstPage: boolean;
  /** By `performance.now()`: what has changed since then may be missing from the answer. */
  askedAt: number;
}

const PAGE = 20;
/** No more rows than these come at once. */
const MOST_ROWS = 300;

/** Where there are no rows, or no further ones, the list itself says so and offers to try again. */
function tellFailure(answer: Answer, refusal: MessageLook | null, hasRows: boolean) {
  if (answer.msg && refusal !== null) GOD.fn.msg(answer.msg, refusal);
  else if (hasRows) GOD.fn.toast('lang.system.list_fail');
}

export function PagedList<const RowShape extends Shape>(props: PagedListProps<RowShape>) {
  const { ref, action, fields, word, page, pageSize = PAGE, ...others } = props;
  const { refusal = 'error', onAnswer, onRefusal, fieldsOfReload, ...drawing } = others;
  const list = useRef<RefreshListModel<Told<RowShape>>>(null);
  /** First pages that are on their way. */
  const reloadCount = useRef(0);
  const lastReload = useRef<Promise<unknown>>(undefined);
  /** What `fieldsOfReload` gave for the rows on show. */
  const shownFields = useRef<Fields>(undefined);
  const latest = useRef({ fields, fieldsOfReload, word, refusal, onAnswer, onRefusal });
  latest.current = { fields, fieldsOfReload, word, refusal, onAnswer, onRefusal };

  /** False when it has failed; what came too late counts as neither. */
  const ask = useCallback(
    async (mode: LoadMode, pages = 1) => {
      const asked = latest.current;
      const model = list.current;
      if (!model) return undefined;
      const isReload = mode !== false;
      if (isReload) reloadCount.current += 1;
      const furtherFields = isReload ? asked.fieldsOfReload?.(mode === true) : shownFields.current;
      const askedAt = performance.now();
      const frontPage = GOD.fn.frontPage();
      const result = await model.load(
        mode,
        pageSize,
        `@${action}`,
        {
          ...asked.fields,
          ...furtherFields,
          ...(asked.word !== undefined && { word: asked.word }),
        },
        (answer) => sameRowsOf(rowsOf<RowShape>(readRecord(answer, page)), model.getList()),
        pages,
      );
      if (isReload) reloadCount.current -= 1;
      if (!result) return undefined;
      const { success, data } = result;
      if (success) shownFields.current = furtherFields;
      // Who has left the page meanwhile hears no more of it.
      if (!success && GOD.fn.frontPage() === frontPage) {
        tellFailure(data, latest.current.refusal, isReload && model.getList().length > 0);
      }
      if (success) latest.current.onAnswer?.(data, { isFirstPage: isReload, askedAt });
      else if (data.code !== null) latest.current.onRefusal?.(data);
      return success;
    },
    [action, page, pageSize],
  );
  const load = useCallback(
    (mode: LoadMode, pages?: number) => (lastReload.current = ask(mode, pages)),
    [ask],
  );
  /** The rows on show may be on their way out: what follows them is none of the new ones. */
  const loadNext = async () => {
    await whenNewestEnds(() => lastReload.current);
    const isWanted = list.current?.refreshState === RefreshStateBase.FooterRefreshing;
    return isWanted ? ask(false) : undefined;
  };
  const reload = (isPulled = false) => {
    if (isPulled) return load(true);
    const rowCount = Math.min(list.current?.getList().length ?? 0, MOST_ROWS);
    return load(null, Math.ceil(rowCount / pageSize) || 1);
  };
  useImperativeHandle(ref, () => ({
    reload,
    remove(isGone) {
      list.current?.remove(isGone);
      // An answer that is on its way may still hold the row.
      if (reloadCount.current > 0) void reload();
    },
    model: () => list.current,
  }));

  const asked = JSON.stringify([action, fields ?? {}]);
  const { placeholderItem, ListLoadDataText } = drawing;
  const isFirst = useRef(true);
  useEffect(() => {
    if (!isFirst.current) {
      list.current?.reset();
      list.current?.onRedraw();
      list.current?.getRef()?.scrollToOffset({ offset: 0, animated: false });
    }
    isFirst.current = false;
    // The layer would cover what the list itself tells of its loading.
    const wait = placeholderItem || ListLoadDataText ? null : GOD.fn.loading.waitForPage();
    void load(null).finally(() => wait?.end());
  }, [asked]); // eslint-disable-line react-hooks/exhaustive-deps

  const lastWord = useRef(word);
  useEffect(() => {
    if (lastWord.current === word) return;
    lastWord.current = word;
    void load(null).then((isLoaded) => {
      const model = list.current;
      if (isLoaded) model?.getRef()?.scrollToOffset({ offset: 0, animated: false });
      if (isLoaded !== false) return;
      // The rows on show answer another word.
      model?.data([]);
      model?.setRefreshState(RefreshStateBase.loaderFailure);
    });
  }, [word, load]);

  return (
    <RefreshList<Told<RowShape>>
      ListEmptyComponent
      {...dismissOnDrag}
      {...drawing}
      ref={list}
      onRefresh={() => load(true)}
      onLoader={loadNext}
    />
  );
}
