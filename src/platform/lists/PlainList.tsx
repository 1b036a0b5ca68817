// The kit's own list. It keeps two screens of rows above and below what is seen.
import type { Ref } from 'react';
import { FlatList, type FlatListProps } from 'react-native';

import type { ListViewProps } from './listTypes';

export function PlainList<Row>({ ref, ...props }: ListViewProps<Row>) {
  return (
    <FlatList
      windowSize={5}
      updateCellsBatchingPeriod={16}
      {...(props as FlatListProps<Row>)}
      ref={ref as Ref<FlatList<Row>>}
    />
  );
}
