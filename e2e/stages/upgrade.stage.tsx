import { StyleSheet, Text, View } from 'react-native';

import { Upgrade } from '@/components/Upgrade';

import { Buttons, useLog } from './Buttons';

export default function UpgradePage() {
  const { log, note } = useLog();
  const actions: Record<string, () => unknown> = {
    自动: () =>
      Upgrade.open(
        false,
        (force) => note(force ? '强制' : '可选'),
        () => note('关闭'),
      ),
    手动: () => Upgrade.open(true, null, () => note('关闭')),
    静默: () =>
      Upgrade.open(true, null, null, {
        callback: ({ update }) => {
          note(`有新版 ${update}`);
          return true;
        },
      }),
  };
  return (
    <View style={styles.page}>
      <Buttons actions={actions} />
      <Text testID="log">{log.join('，')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: 16 },
});
