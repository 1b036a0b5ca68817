// Browsers load FlashList only for chats, where rows that are inserted at the top must not move the others. All other
// lists use FlatList, which keeps the first load small.
import { lazy, Suspense } from 'react';
import { InteractionManager } from 'react-native';

import type { ListViewProps } from './listTypes';
import { PlainList } from './PlainList';

/**
 * FlatList renders further rows when the browser is idle, so in a busy browser the list could stay blank for seconds.
 * With a deadline, in ms, the rows are rendered even then.
 */
InteractionManager.setDeadline(8);

const RecyclingList = lazy(async () => ({
  default: (await import('./RecyclingList')).RecyclingList<unknown>,
}));

export function LongList<Row>(props: ListViewProps<Row>) {
  if (!props.maintainVisibleContentPosition) return <PlainList {...props} />;
  return (
    <Suspense fallback={null}>
      <RecyclingList {...(props as ListViewProps<unknown>)} />
    </Suspense>
  );
}
