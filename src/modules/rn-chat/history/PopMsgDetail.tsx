// Shows the whole text of a message from the history.
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { PillButton } from '@/components/header/PillButton';
import { Popup } from '@/components/popup/Popup';
import { SheetHead } from '../pickers/SheetHead';
import { useWindowSize } from '@/platform/layout/window';

export class PopMsgDetail extends Popup {
  static open(message: { content?: string }) {
    return PopMsgDetail.present({
      kind: 'pull',
      content: <PopMsgDetailView {...message} close={() => PopMsgDetail.close()} />,
    });
  }
}

export const PopMsgDetailView = ({ content = '', close }: { content?: string; close(): void }) => (
  <View style={[styles.sheet, { height: useWindowSize().height * 0.75 }]}>
    <SheetHead
      close={close}
      end={<PillButton title="复制" onPress={() => GOD.fn.copy(content)} />}
    />
    <ScrollView style={styles.ground} contentContainerStyle={styles.place}>
      <Text selectable style={styles.text}>
        {content}
      </Text>
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  sheet: {
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
  ground: { flex: 1, backgroundColor: '#ededed' },
  place: { padding: 15 },
  text: { fontSize: 20, lineHeight: 34, color: tint.ink },
});
