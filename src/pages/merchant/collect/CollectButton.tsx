import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import { useWindowSize } from '@/platform/layout/window';

/** In a lower window the button shrinks to leave room for the keypad. */
const HIGH_WINDOW = 695;

export function CollectButton({ onPress }: { onPress(): void }) {
  const height = useWindowSize().height < HIGH_WINDOW ? 55 : 75;
  return (
    <Touch onPress={onPress} style={[styles.button, { height, backgroundColor: GOD.Theme.theme }]}>
      <Icon name="icon-wechat1" size={32} color={tint.white} />
      <View>
        <Text style={styles.title}>点击微信收款</Text>
        <Text style={styles.text}>扫描微信付款码</Text>
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.apart,
    borderRadius: 12,
  },
  title: { fontSize: 17, lineHeight: 22, fontWeight: '600', color: tint.white },
  text: { fontSize: 12, lineHeight: 16, color: 'rgba(255,255,255,.85)' },
});
