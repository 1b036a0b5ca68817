// A page that scrolls and reloads when it is pulled down.
import { type ReactNode, useState } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';

import { RefreshControl } from '@/platform/lists/RefreshControl';

interface Props {
  /** The pull header stays until the promise has settled. */
  onRefresh: () => Promise<unknown>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function PullScroll({ onRefresh, children, ...style }: Props) {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = () => {
    setRefreshing(true);
    void onRefresh().finally(() => setRefreshing(false));
  };
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={refresh} />}
      {...style}
    >
      {children}
    </ScrollView>
  );
}
