import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';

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
  const choose = () =>
    PullPicker.show(null, ['快递', '自提'], 0, (item) => note(item), { itemType: 2 });
  const actions: Record<string, () => unknown> = {
    等待: () => GOD.fn.loading.show('请稍候'),
    通话: () => overlay.show({ kind: 'view', level: 'message', isAboveWaits: true, content: null }),
    筛选: () => overlay.show({ kind: 'pull', side: 'right', content: <Filter /> }),
  };
  return (
    <View style={styles.page}>
      <Text testID="log">{log.join()}</Text>
      <TextInput style={styles.field} placeholder="留言" onSubmitEditing={() => note('发送')} />
      <Buttons actions={actions} />
      <Pressable style={[styles.button, styles.high, styles.middle]} onPress={ask}>
        <Text>询问</Text>
      </Pressable>
      <Pressable style={[styles.button, styles.low]} onPress={choose}>
        <Text>选择</Text>
      </Pressable>
    </View>
  );
}

/** A sheet that is closed by a sideways drag, and contains a field and a list that are dragged sideways too. */
function Filter() {
  return (
    <View style={styles.drawer}>
      <Text>全部商品</Text>
      <TextInput style={styles.field} defaultValue="手工茶壶和茶杯" />
      <ScrollView horizontal style={styles.tags} testID="tags">
        {['茶具', '花器', '灯具', '文房', '香器', '竹编'].map((tag) => (
          <Text key={tag} style={styles.tag}>
            {tag}
          </Text>
        ))}
      </ScrollView>
      <Buttons actions={{ 详情: () => overlay.show({ kind: 'popup', content: <Broken /> }) }} />
    </View>
  );
}

function Broken() {
  const [isOpen, setOpen] = useState(false);
  if (isOpen) throw new Error('没有这件商品');
  return <Buttons actions={{ 展开: () => setOpen(true) }} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 16, gap: 12 },
  field: { padding: 12, backgroundColor: '#fff' },
  button: { padding: 12, borderRadius: 8, backgroundColor: '#fff' },
  high: { height: 200 },
  /** Behind a popup that opens in the middle of the screen. */
  middle: { position: 'absolute', left: 16, right: 16, top: 322 },
  /** Behind the last row of a sheet. */
  low: { position: 'absolute', left: 16, right: 16, bottom: 0 },
  drawer: { width: 300, height: '100%', padding: 16, gap: 12, backgroundColor: '#f5f6f8' },
  tags: { flexGrow: 0 },
  tag: { width: 100, padding: 12, backgroundColor: '#fff' },
});
