import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { goodsTint } from '@/components/goods/goodsTint';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Touch } from '@/components/Touch';

interface Props {
  /** Number of lines in the cart. */
  count: number;
  isManaging: boolean;
  onClear(): void;
  onManage(): void;
}

export const CartHeader = ({ count, isManaging, onClear, onManage }: Props) => (
  <HeaderBar
    theme="transparent"
    background={['#f2605c', goodsTint.red]}
    barFlex={[1, 0, 1]}
    leftBar={false}
    leftTitle={count ? `购物车(${count})` : '购物车'}
    leftTitleStyle={styles.title}
    rightBar={
      count > 0 && (
        <View style={styles.actions}>
          <Action title="清空" onPress={onClear} />
          <Action title={isManaging ? '完成' : '管理'} onPress={onManage} />
        </View>
      )
    }
  />
);

const Action = ({ title, onPress }: { title: string; onPress(): void }) => (
  <Touch hitSlop={space.near} onPress={onPress}>
    <Text style={styles.action}>{title}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  title: { fontSize: 17, fontWeight: '700', color: tint.white },
  actions: { flexDirection: 'row', gap: space.edge },
  action: { fontSize: 14, color: tint.white },
});
