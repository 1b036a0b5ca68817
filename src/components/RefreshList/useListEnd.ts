// Calls `onEndReached` of the list when its end is visible. FlatList and FlashList report the end only once for each
// height of the content, and never if the rows do not fill the window: the next page would not load.
import { useLayoutEffect, useRef } from 'react';
import type { ScrollViewProps, ViewProps } from 'react-native';

import type { RefreshListModel } from './RefreshListModel';

type Watched = Pick<ScrollViewProps, 'onScroll' | 'onContentSizeChange'>;

interface Settings extends Watched {
  /** Distance to the end, as a part of the visible height. */
  onEndReachedThreshold?: number | null;
}

export function useListEnd<Row>(list: RefreshListModel<Row>, settings: Settings) {
  const distance = settings.onEndReachedThreshold ?? 0.1;
  const lengths = useRef({ content: 0, visible: 0, offset: 0 });
  /** Number of rendered rows. */
  const rowCount = useRef(0);
  // A list that starts again is at its top; ScrollView reports that too late.
  if (!list.isFirstLoadEnd) lengths.current.offset = 0;

  const check = () => {
    const { content, visible, offset } = lengths.current;
    // On a covered screen both heights are 0. Until new rows are rendered, `content` is the height of the old ones.
    if (!visible || !content || list.getList().length !== rowCount.current) return;
    if (content - visible - offset <= visible * distance) list.onEndReached();
  };

  // With the same number of rows the height may stay the same, and no event follows: check here. Other changes are
  // checked by `onContentSizeChange`.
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
