import { isValidElement, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';

import { keyboard } from '@/platform/keyboard';

import { HeaderBar } from '../header/HeaderBar';
import { Icon } from '../icon';
import { WidgetPalette } from '../WidgetPalette';
import { Input, type InputProps } from './Input';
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
  /** A list, or a function that finds one for the search text. */
  data?: Source<Entry> | ((text: string) => Source<Entry> | null | Promise<Source<Entry> | null>);
  /** The data are sections with titles. */
  section?: boolean;
  /** Placeholder of the search field. */
  title?: string;
  /** The search text at first. */
  value?: string;
  /** Ms without typing before the list is searched. */
  wait?: number;
  /** Offers the search text itself as an answer, with an empty entry and the position -1. */
  autoComplete?: boolean;
  inputProps?: Partial<InputProps>;
  close(): void;
  onPick(row: EntryRow<Entry>): void;
}

const colors = WidgetPalette.SelectList;
const ROW = 45;
/** Shorter lists need no letters. */
const GUIDE_FROM = 50;

export function SelectListView<Entry extends object>(props: SelectListViewProps<Entry>) {
  const { data = [], title = '搜索', wait = 500, guide } = props;
  const [text, setText] = useState(props.value ?? '');
  const source = useSource(data, text);
  const list = useRef<FlatList<SelectRow<Entry>>>(null);

  const rows = useMemo(() => {
    const found = props.section
      ? sectionRows(source as readonly Section<Entry>[], text, props)
      : selectRows(source as readonly Entry[], text, props);
    if (!props.autoComplete || text === '') return found;
    return [{ entry: {} as Entry, position: -1, left: text, right: '' }, ...found];
    // The options of an open list stay as they are.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [source, text]);
  const hasGuide = Boolean(guide) && rows.length > GUIDE_FROM;

  return (
    <View style={[styles.page, { width: GOD.WIN_WIDTH }]}>
      <HeaderBar
        barFlex={[1, 10, 0]}
        theme={colors.headerBg}
        leftOnPress={props.close}
        centerBar={
          <View style={styles.search}>
            <Icon name="icon-df-search" size={20} color={colors.inputIcon} />
            <Input
              placeholder={title}
              placeholderTextColor={colors.placeholderTextColor}
              defaultValue={props.value}
              style={styles.field}
              input={{ style: styles.fieldText }}
              {...props.inputProps}
              debounce={{ callback: setText, wait }}
            />
          </View>
        }
      />
      <View style={styles.body}>
        <FlatList
          ref={list}
          data={rows}
          keyExtractor={(_row, index) => String(index)}
          getItemLayout={(_rows, index) => ({ length: ROW, offset: ROW * index, index })}
          stickyHeaderIndices={props.section ? titlePlaces(rows) : undefined}
          showsVerticalScrollIndicator={false}
          keyboardDismissMode="on-drag"
          keyboardShouldPersistTaps="always"
          renderItem={({ item }) =>
            'title' in item ? (
              <View style={styles.title}>
                <Text style={styles.titleText}>{item.title}</Text>
              </View>
            ) : (
              <RowView
                row={item}
                hasRight={Boolean(props.right)}
                isNarrow={hasGuide}
                onPress={() => {
                  keyboard.dismiss();
                  props.onPick(item);
                }}
              />
            )
          }
        />
        {hasGuide && (
          <View style={styles.guide}>
            {guideOf(rows, guide!).map(({ letter, index }) => (
              <Pressable
                key={letter}
                accessibilityRole="button"
                style={({ pressed }) => [
                  styles.letter,
                  pressed && { backgroundColor: colors.guideBg },
                ]}
                onPress={() => list.current?.scrollToIndex({ index, animated: false })}
              >
                <Text style={styles.letterText}>{letter}</Text>
              </Pressable>
            ))}
          </View>
        )}
      </View>
    </View>
  );
}

const titlePlaces = (rows: readonly object[]) =>
  rows.flatMap((row, index) => ('title' in row ? [index] : []));

/** Of several searches under way only the last one counts; a failed one leaves the list as it is. */
function useSource<Entry>(data: NonNullable<SelectListViewProps<Entry>['data']>, text: string) {
  const [found, setFound] = useState<Source<Entry>>([]);
  const isFunction = typeof data === 'function';
  useEffect(() => {
    if (typeof data !== 'function') return undefined;
    let isCurrent = true;
    const search = async () => {
      const answer = await data(text);
      if (isCurrent) setFound(answer ?? []);
    };
    search().catch(() => {});
    return () => {
      isCurrent = false;
    };
    // A function made anew at each drawing asks for no new search.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isFunction, text]);
  return typeof data === 'function' ? found : data;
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
    <Pressable
      accessibilityRole="button"
      style={({ pressed }) => [
        styles.row,
        isOwnText && { backgroundColor: colors.itemHeaderBg },
        isNarrow && styles.narrowRow,
        pressed && { backgroundColor: colors.itemBgTouch },
      ]}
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
    </Pressable>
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
  page: { height: '100%', backgroundColor: colors.container },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    height: 35,
    paddingLeft: 10,
    borderRadius: 17.5,
    backgroundColor: colors.searchGroup,
  },
  field: { flex: 1, width: 'auto' },
  fieldText: { minHeight: 35, paddingLeft: 8, fontSize: 14, color: colors.inputStyle },
  body: {
    flex: 1,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.contentBoxBorder,
    backgroundColor: colors.contentBoxBg,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ROW,
    paddingLeft: 15,
    paddingRight: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.coinItem,
    backgroundColor: colors.itemBg,
  },
  narrowRow: { paddingRight: 25 },
  left: { flex: 1, marginRight: 10 },
  leftText: { fontSize: 14, color: colors.leftText },
  rightText: { fontSize: 12, color: colors.rightText },
  title: {
    height: ROW,
    justifyContent: 'center',
    paddingLeft: 15,
    backgroundColor: colors.itemTitleWrap,
  },
  titleText: { fontSize: 14, color: colors.itemTitle },
  guide: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: 20,
    justifyContent: 'center',
  },
  letter: { alignItems: 'center', paddingVertical: 3, borderRadius: 10 },
  letterText: { fontSize: 12, color: colors.guideText },
});
