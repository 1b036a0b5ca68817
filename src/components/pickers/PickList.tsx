// A long list to choose from, below its search field.
import { type RefObject, useLayoutEffect } from 'react';
import { FlatList, type FlatListProps } from 'react-native';

import { dismissOnDrag } from '@/platform/keyboard/dismissOnDrag';

import { NothingFound } from '../RefreshList';

interface Props<Row> extends FlatListProps<Row> {
  ref: RefObject<FlatList<Row> | null>;
  /** The search text for which the rows were found. */
  searched: string;
}

export const PICK_ROW = 45;

export function PickList<Row>({ ref, searched, ...list }: Props<Row>) {
  // New results are shown from the top, even if the user has scrolled down.
  useLayoutEffect(
    () => ref.current?.scrollToOffset({ offset: 0, animated: false }),
    [ref, searched],
  );
  return (
    <FlatList
      ref={ref}
      getItemLayout={(_rows, index) => ({ length: PICK_ROW, offset: PICK_ROW * index, index })}
      showsVerticalScrollIndicator={false}
      // As in `PlainList`.
      removeClippedSubviews={false}
      {...dismissOnDrag}
      keyboardShouldPersistTaps="always"
      ListEmptyComponent={NothingFound}
      {...list}
    />
  );
}
