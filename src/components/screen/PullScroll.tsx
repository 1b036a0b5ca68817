// A page that scrolls and reloads when it is pulled down.
import { type ReactNode, type Ref, useState } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';

import { RefreshControl } from '@/platform/lists/RefreshControl';

interface Props {
  ref?: Ref<ScrollView>;
  /** The pull header stays until the promise has settled. */
  onRefresh: () => Promise<unknown>;
  /** Told how far the content has moved up. */
  onScroll?(offset: number): void;
  /** Places of the children that stay at the top once they have reached it. */
  stickyHeaderIndices?: number[];
  contentContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** What a scroller takes as its `refreshControl`. */
export function usePull(onRefresh?: Props['onRefresh']) {
  const [refreshing, setRefreshing] = useState(false);
  if (!onRefresh) return undefined;
  const refresh = () => {
    setRefreshing(true);
    void onRefresh().finally(() => setRefreshing(false));
  };
  return <RefreshControl refreshing={refreshing} onRefresh={refresh} />;
}

export const PullScroll = ({ onRefresh, onScroll, children, ...look }: Props) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    refreshControl={usePull(onRefresh)}
    scrollEventThrottle={16}
    onScroll={onScroll && (({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y))}
    {...look}
  >
    {children}
  </ScrollView>
);
