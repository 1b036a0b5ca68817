import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native';

import { PullPicker } from '@/components/popup/PullPicker';
import { overlay } from '@/platform/overlay/layers';

import { Buttons, useLog } from './Buttons';

export default function Layers() {
  const { log, note } = useLog();
  const ask = () =>
    overlay.show({
      kind: 'popup',
      onHidden: () => note('关了'),
      content: (close) => (
        <Pressable style={[styles.button, styles.high]} onPress={close}>
          <Text>知道了</Text>
        </Pressable>
      ),
    });
  const wait = () => {
    GOD.fn.loading.show('请稍候');
    setTimeout(() => GOD.fn.msg('还在处理'), 300);
    setTimeout(() => GOD.fn.loading.hide(), 1200);
  };
  const actions: Record<string, () => unknown> = {
    选择: () => PullPicker.show(null, ['快递', '自提'], 0, (item) => note(item), { itemType: 2 }),
    等待: wait,
  };
  return (
    <View style={styles.page}>
      <Text testID="log">{log.join()}</Text>
      <TextInput style={styles.field} placeholder="留言" onSubmitEditing={() => note('发送')} />
      <Buttons actions={actions} />
      <Pressable style={[styles.button, styles.high, styles.middle]} onPress={ask}>
        <Text>询问</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 16, gap: 12 },
  field: { padding: 12, backgroundColor: '#fff' },
  button: { padding: 12, borderRadius: 8, backgroundColor: '#fff' },
  high: { height: 200 },
  /** Right below a popup. */
  middle: { position: 'absolute', left: 16, right: 16, top: 322 },
});
