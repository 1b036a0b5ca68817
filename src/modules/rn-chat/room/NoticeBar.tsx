// The notice of a group: a strip below the header, and the whole text at a press.
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Popup } from '@/components/popup/Popup';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

import { Marquee } from './Marquee';

interface Props {
  content: string;
  /** The notice is not to come again. */
  onDismiss(): void;
}

export const NoticeBar = ({ content, onDismiss }: Props) => (
  <View style={[styles.bar, { backgroundColor: GOD.Theme.theme }]}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`群公告 ${content}`}
      style={styles.words}
      onPress={() => PopNotice.open({ content, onDismiss })}
    >
      <Icon name="icon-notice2" size={18} color={tint.white} />
      <Marquee text={content} />
    </Pressable>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="不再提醒"
      hitSlop={10}
      onPress={onDismiss}
    >
      <Icon name="icon-df-close3" size={18} color="rgba(255,255,255,.8)" />
    </Pressable>
  </View>
);

export class PopNotice extends Popup {
  static open({ content, onDismiss }: Props) {
    PopNotice.close();
    const width = GOD.WIN_WIDTH - 66;
    const { start, end } = GOD.Theme;
    return PopNotice.present({
      kind: 'popup',
      content: (
        <View style={[styles.card, { width, height: (width * 55) / 41 }]}>
          <LinearGradient colors={[start, end]} style={styles.head}>
            <Text style={styles.title}>群公告</Text>
          </LinearGradient>
          <ScrollView contentContainerStyle={styles.content}>
            <Text selectable style={styles.text}>
              {content}
            </Text>
          </ScrollView>
          <View style={styles.buttons}>
            <Choice title="不再提醒" colors={['#989cb1', '#989cb1']} onPress={onDismiss} />
            <Choice title="我已知晓" colors={[start, end]} onPress={() => PopNotice.close()} />
          </View>
        </View>
      ),
    });
  }
}

interface ChoiceProps {
  title: string;
  colors: readonly [string, string];
  onPress(): void;
}

const Choice = ({ title, colors, onPress }: ChoiceProps) => (
  <Pressable accessibilityRole="button" style={styles.choice} onPress={onPress}>
    <LinearGradient colors={colors} style={styles.button}>
      <Text style={styles.buttonText}>{title}</Text>
    </LinearGradient>
  </Pressable>
);

const styles = StyleSheet.create({
  bar: {
    height: 35,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 15,
  },
  words: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  card: { borderRadius: 8, overflow: 'hidden', backgroundColor: tint.white },
  head: { height: 54, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 16, color: tint.white },
  content: { padding: 20 },
  text: { fontSize: 16, lineHeight: 24, color: '#191919' },
  buttons: { flexDirection: 'row', gap: 20, padding: 20 },
  choice: { flex: 1 },
  button: { height: 42, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  buttonText: { fontSize: 15, color: tint.white },
});
