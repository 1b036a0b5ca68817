// FlashList would weigh on the first load, so a browser fetches it only for chats, where rows put in front must leave the
// others in place. For all other lists FlatList does as well.
import { lazy, Suspense } from 'react';
import { InteractionManager } from 'react-native';

import type { ListViewProps } from './listTypes';
import { PlainList } from './PlainList';

/**
 * FlatList draws further rows when the browser has nothing else to do. A busy one leaves the list blank for seconds,
 * unless a limit for such work, in ms, makes it take its turn.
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
