// Stands in the middle of a page that has nothing to show yet: it is being loaded, or that has failed.
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';

import { Touch } from '../Touch';

interface Props {
  isLoading: boolean;
  onRetry(): void;
}

export const FirstLoad = ({ isLoading, onRetry }: Props) => (
  <View style={styles.middle}>
    {isLoading ? (
      <ActivityIndicator size="large" color={tint.hint} />
    ) : (
      <Touch onPress={onRetry}>
        <Text style={styles.failure}>{GOD.fn.lang('system.list_reload')}</Text>
      </Touch>
    )}
  </View>
);

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  failure: { padding: 24, fontSize: 14, color: tint.link },
});
