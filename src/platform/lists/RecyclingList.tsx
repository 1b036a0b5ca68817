import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { Fragment, type Ref, useCallback } from 'react';

import type { ListViewProps } from './listTypes';

/** Draws new rows into the places of those that left the screen. */
export function RecyclingList<Row>({
  ref,
  maintainVisibleContentPosition,
  recycles,
  ...props
}: ListViewProps<Row>) {
  const { renderItem, keyExtractor } = props as FlashListProps<Row>;
  const drawAfresh = useCallback<NonNullable<typeof renderItem>>(
    (info) => <Fragment key={keyExtractor?.(info.item, info.index)}>{renderItem?.(info)}</Fragment>,
    [renderItem, keyExtractor],
  );
  return (
    <FlashList
      {...(props as FlashListProps<Row>)}
      // A picture or a switch of one row must not show up in another that never heard of recycling.
      renderItem={recycles ? renderItem : drawAfresh}
      // Unasked, FlashList keeps the old first row in place, and a reload would put new ones out of sight.
      maintainVisibleContentPosition={maintainVisibleContentPosition ?? { disabled: true }}
      ref={ref as Ref<FlashListRef<Row>>}
    />
  );
}
