import { isValidElement, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { type FlatList, StyleSheet, Text, View } from 'react-native';

import { forgive } from '@/platform/system/faults';
import { keyboard } from '@/platform/keyboard/keyboard';

import { Icon } from '../icon';
import { NothingFound } from '../RefreshList';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';
import type { InputProps } from '../fields/Input';
import { GUIDE_WIDTH, LetterGuide } from './LetterGuide';
import { PICK_ROW, PickList } from './PickList';
import { SearchHeader } from '../search/SearchHeader';
import {
  type EntryRow,
  guideOf,
  type RowRules,
  type Section,
  sectionRows,
  type SelectRow,
  selectRows,
} from './selectRows';

type Source<Entry> = readonly Entry[] | readonly Section<Entry>[];

export interface SelectListViewProps<Entry> extends RowRules<Entry> {
  /** A list, or a function that returns the list for a search text. */
  data?: Source<Entry> | ((text: string) => Source<Entry> | null | Promise<Source<Entry> | null>);
  /** True if `data` contains sections with titles. */
  section?: boolean;
  /** Placeholder of the search field. */
  title?: string;
  /** The initial search text. */
  value?: string;
  /** The search starts when the user has not typed for this time, in ms. */
  wait?: number;
  /** Adds a row with the search text itself. This row has an empty entry and the position -1. */
  autoComplete?: boolean;
  inputProps?: InputProps;
  close(): void;
  onPick(row: EntryRow<Entry>): void;
}

const colors = WidgetPalette.SelectList;
/** Shorter lists need no letters. */
const GUIDE_FROM = 50;
const NOTHING = { source: [], searched: '' };

export function SelectListView<Entry extends object>(props: SelectListViewProps<Entry>) {
  const { data = [], title = '搜索', wait = 500, guide } = props;
  const [text, setText] = useState(props.value ?? '');
  const { source, searched } = useSource(data, text);
  const list = useRef<FlatList<SelectRow<Entry>>>(null);

  const rows = useMemo(() => {
    const found = props.section
      ? sectionRows(source as readonly Section<Entry>[], searched, props)
      : selectRows(source as readonly Entry[], searched, props);
    if (!props.autoComplete || text === '') return found;
    return [{ entry: {} as Entry, position: -1, left: text, right: '' }, ...found];
    // The other options do not change while the list is open.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [source, searched, text]);
  const places = guide && rows.length > GUIDE_FROM ? guideOf(rows, guide) : null;

  return (
    <View style={styles.page}>
      <SearchHeader
        placeholder={title}
        defaultValue={props.value}
        wait={wait}
        {...props.inputProps}
        onSearch={setText}
        onBack={props.close}
      />
      <View style={styles.body}>
        <PickList
          ref={list}
          searched={searched}
          data={rows}
          keyExtractor={(_row, index) => String(index)}
          stickyHeaderIndices={props.section ? titlePlaces(rows) : undefined}
          ListEmptyComponent={source === NOTHING.source ? null : NothingFound}
          renderItem={({ item }) =>
            'title' in item ? (
              <View style={styles.title}>
                <Text numberOfLines={1} style={styles.titleText}>
                  {item.title}
                </Text>
              </View>
            ) : (
              <RowView
                row={item}
                hasRight={Boolean(props.right)}
                isNarrow={places !== null}
                onPress={() => {
                  keyboard.dismiss();
                  props.onPick(item);
                }}
              />
            )
          }
        />
        {places && (
          <LetterGuide
            letters={[...places.keys()]}
            onPress={(letter) =>
              list.current?.scrollToIndex?.({ index: places.get(letter)!, animated: false })
            }
          />
        )}
      </View>
    </View>
  );
}

const titlePlaces = (rows: readonly object[]) =>
  rows.flatMap((row, index) => ('title' in row ? [index] : []));

/**
 * Returns the entries and their search text. Only the result of the latest search is used; a failed search does not
 * change the list.
 */
function useSource<Entry>(data: NonNullable<SelectListViewProps<Entry>['data']>, text: string) {
  const [found, setFound] = useState<{ source: Source<Entry>; searched: string }>(NOTHING);
  const isFunction = typeof data === 'function';
  useEffect(() => {
    if (typeof data !== 'function') return undefined;
    let isCurrent = true;
    const search = async () => {
      const source = (await data(text)) ?? [];
      if (isCurrent) setFound({ source, searched: text });
    };
    search().catch(forgive('search'));
    return () => {
      isCurrent = false;
    };
    // `data` is missing here: a function that is new in each render must not start a new search.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isFunction, text]);
  return typeof data === 'function' ? found : { source: data, searched: text };
}

interface RowViewProps<Entry> {
  row: EntryRow<Entry>;
  hasRight: boolean;
  /** Leaves room for the letters. */
  isNarrow: boolean;
  onPress(): void;
}

function RowView<Entry>({ row, hasRight, isNarrow, onPress }: RowViewProps<Entry>) {
  const isOwnText = row.position < 0;
  return (
    <Touch
      style={[
        styles.row,
        isOwnText && { backgroundColor: colors.itemHeaderBg },
        isNarrow && styles.narrowRow,
      ]}
      pressedStyle={{ backgroundColor: colors.itemBgTouch }}
      onPress={onPress}
    >
      <View style={styles.left}>{shown(row.left, styles.leftText)}</View>
      {hasRight && !isOwnText ? (
        shown(row.right, styles.rightText)
      ) : (
        <Icon
          name={isOwnText ? 'icon-df-right' : 'icon-df-right2'}
          size={16}
          color={colors.itemRightIcon}
        />
      )}
    </Touch>
  );
}

const shown = (value: ReactNode, style: object) =>
  isValidElement(value) ? (
    value
  ) : (
    <Text numberOfLines={1} style={style}>
      {value}
    </Text>
  );

const styles = StyleSheet.create({
  page: { width: '100%', height: '100%', backgroundColor: colors.container },
  body: {
    flex: 1,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.contentBoxBorder,
    backgroundColor: colors.contentBoxBg,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: PICK_ROW,
    paddingLeft: 15,
    paddingRight: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.coinItem,
    backgroundColor: colors.itemBg,
  },
  narrowRow: { paddingRight: GUIDE_WIDTH },
  left: { flex: 1, marginRight: 10 },
  leftText: { fontSize: 14, color: colors.leftText },
  rightText: { maxWidth: '50%', fontSize: 12, color: colors.rightText },
  title: {
    height: PICK_ROW,
    justifyContent: 'center',
    paddingLeft: 15,
    backgroundColor: colors.itemTitleWrap,
  },
  titleText: { fontSize: 14, color: colors.itemTitle },
});
