// Tells the list when its end comes into sight. FlatList and FlashList tell it once for each length of the content, or
// not at all for rows that never filled the window; then the next page could not be reached.
import { useLayoutEffect, useRef } from 'react';
import type { ScrollViewProps, ViewProps } from 'react-native';

import type { RefreshListModel } from './RefreshListModel';

type Watched = Pick<ScrollViewProps, 'onScroll' | 'onContentSizeChange'>;

interface Settings extends Watched {
  /** Part of the visible length. */
  onEndReachedThreshold?: number | null;
}

export function useListEnd<Row>(list: RefreshListModel<Row>, settings: Settings) {
  const distance = settings.onEndReachedThreshold ?? 0.1;
  const lengths = useRef({ content: 0, visible: 0, offset: 0 });
  /** Of those that are drawn. */
  const rowCount = useRef(0);
  // A list that begins anew begins at its top, before ScrollView tells so.
  if (!list.isFirstLoadEnd) lengths.current.offset = 0;

  const check = () => {
    const { content, visible, offset } = lengths.current;
    // A covered screen has neither length. And rows that aren't drawn yet are not what has been measured.
    if (!visible || !content || list.getList().length !== rowCount.current) return;
    if (content - visible - offset <= visible * distance) list.onEndReached();
  };

  // A list that comes to rest with as many rows as before may well stand at the same end. Other rows are measured first.
  const { length } = list.getList();
  useLayoutEffect(() => {
    if (length === rowCount.current) check();
    rowCount.current = length;
  }, [list.redraws, length]); // eslint-disable-line react-hooks/exhaustive-deps

  const onLayout: ViewProps['onLayout'] = ({ nativeEvent }) => {
    lengths.current.visible = nativeEvent.layout.height;
    check();
  };
  const watched: Watched = {
    onScroll(event) {
      const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
      lengths.current = {
        content: contentSize.height,
        visible: layoutMeasurement.height,
        offset: contentOffset.y,
      };
      check();
      settings.onScroll?.(event);
    },
    onContentSizeChange(width, height) {
      lengths.current.content = height;
      check();
      settings.onContentSizeChange?.(width, height);
    },
  };
  return { onLayout, watched };
}
