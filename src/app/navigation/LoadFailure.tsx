// Stands where something did not load; a tap tries again. Its middle stays free for the message that tells why.
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { Icon } from '@/components/icon/Icon';

export function LoadFailure({ onRetry }: { onRetry(): void }) {
  return (
    <View style={styles.page}>
      <Icon name="icon-diy-logo" size={64} color={['#c9cdd3', '#ededed']} />
      <Pressable
        accessibilityRole="button"
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
        onPress={onRetry}
      >
        <Text style={styles.text}>{GOD.fn.lang('system.list_reload')}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 88 },
  button: {
    paddingHorizontal: 24,
    paddingVertical: 12,
    borderRadius: 22,
    backgroundColor: '#fff',
  },
  pressed: { backgroundColor: '#f6f6f6' },
  text: { fontSize: 15, lineHeight: 20, color: '#1f2329' },
});
