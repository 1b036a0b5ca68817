// A page that scrolls and reloads when it is pulled down.
import { type ReactNode, useState } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';

import { RefreshControl } from '@/platform/lists/RefreshControl';

interface Props {
  /** The pull header stays until the promise has settled. */
  onRefresh: () => Promise<unknown>;
  /** Told how far the content has moved up. */
  onScroll?(offset: number): void;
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

export const PullScroll = ({ onRefresh, onScroll, children, ...style }: Props) => (
  <ScrollView
    showsVerticalScrollIndicator={false}
    refreshControl={usePull(onRefresh)}
    scrollEventThrottle={16}
    onScroll={onScroll && (({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y))}
    {...style}
  >
    {children}
  </ScrollView>
);
