// Stands where something did not load; a tap tries again. Its middle stays free for the message that tells why.
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon/Icon';

export function LoadFailure({ onRetry }: { onRetry(): void }) {
  return (
    <View style={styles.page}>
      <Icon name="icon-diy-logo" size={64} color={['#c9cdd3', tint.page]} />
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
    paddingVertical: space.apart,
    borderRadius: 22,
    backgroundColor: tint.white,
  },
  pressed: { backgroundColor: tint.pressed },
  text: { fontSize: 15, lineHeight: 20, color: tint.ink },
});
