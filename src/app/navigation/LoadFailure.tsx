// Shown in place of content that did not load, with a button to try again. The error message appears in the gap above
// the button.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon/Icon';
import { Touch } from '@/components/Touch';

export function LoadFailure({ onRetry }: { onRetry(): void }) {
  return (
    <View style={styles.page}>
      <Icon name="icon-diy-logo" size={64} color={['#c9cdd3', tint.page]} />
      <Touch style={styles.button} onPress={onRetry}>
        <Text style={styles.text}>{GOD.fn.lang('system.list_reload')}</Text>
      </Touch>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 88 },
  button: {
    paddingHorizontal: 24,
    paddingVertical: space.apart,
    borderRadius: 22,
    backgroundColor: tint.white,
  },
  text: { fontSize: 15, lineHeight: 20, color: tint.ink },
});
