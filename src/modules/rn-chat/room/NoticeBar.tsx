// A strip below the header with the notice of a group. A tap opens the whole text.
import { StyleSheet, View } from 'react-native';

import { tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { PopText } from '@/components/popup/PopText';
import { Touch } from '@/components/Touch';

import { Marquee } from './Marquee';

interface Props {
  content: string;
  /** The user does not want to see this notice again. */
  onDismiss(): void;
}

export const NoticeBar = ({ content, onDismiss }: Props) => (
  <View style={[styles.bar, { backgroundColor: GOD.Theme.theme }]}>
    <Touch
      accessibilityLabel={`群公告 ${content}`}
      style={styles.words}
      onPress={() =>
        PopText.open({
          title: '群公告',
          content,
          button: { title: '不再提醒', onPress: onDismiss },
        })
      }
    >
      <Icon name="icon-notice2" size={18} color={tint.white} />
      <Marquee text={content} />
    </Touch>
    <Touch accessibilityLabel="不再提醒" hitSlop={10} onPress={onDismiss}>
      <Icon name="icon-df-close3" size={18} color="rgba(255,255,255,.8)" />
    </Touch>
  </View>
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
});
