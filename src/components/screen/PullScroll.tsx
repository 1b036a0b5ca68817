// A scrolling page that reloads when the user pulls it down.
import { type ReactNode, type Ref, useState } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';

import { RefreshControl } from '@/platform/lists/RefreshControl';

interface Props {
  ref?: Ref<ScrollView>;
  /** The spinner is shown until the promise settles. */
  onRefresh: () => Promise<unknown>;
  /** Called with the scroll position. */
  onScroll?(offset: number): void;
  /** Indices of children that stay at the top when the page scrolls. */
  stickyHeaderIndices?: number[];
  contentContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Returns the `refreshControl` for a ScrollView. */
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
