// The panel for choosing the assistant of the first tab.
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { RefreshList } from '@/components/RefreshList';
import { Touch } from '@/components/Touch';
import { VideoPopPlay } from '@/components/video/VideoPopPlay';

import type { AiHuman } from '../personas';
import { Chips } from './Chips';

interface Props {
  data?: readonly AiHuman[];
  /** Id of the current assistant. */
  userId?: string;
  callback(persona: AiHuman): void;
  close(): void;
}

export function AudioHome({ data = [], userId = '', callback, close }: Props) {
  const isCurrent = ({ ai_user_id }: AiHuman) => userId !== '' && ai_user_id === userId;
  return (
    <View style={styles.panel}>
      <HeaderBar centerTitle="选择助理" theme={tint.white} leftOnPress={close} />
      <RefreshList<AiHuman>
        data={data}
        flash={false}
        identify={({ ai_user_id }: AiHuman) => ai_user_id}
        numColumns={2}
        ItemLayout={ROW}
        EmptyMarginTop={100}
        ListEmptyComponent
        isLoadingComponent={false}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (
          <Card persona={item} isCurrent={isCurrent(item)} onPress={() => callback(item)} />
        )}
      />
    </View>
  );
}

interface CardProps {
  persona: AiHuman;
  isCurrent: boolean;
  onPress(): void;
}

function Card({ persona, isCurrent, onPress }: CardProps) {
  const { imgsrc, video, title, tag, content } = persona;
  return (
    <View style={styles.cell}>
      <Touch holdsButtons style={styles.card} onPress={onPress}>
        <Touch
          accessibilityLabel={`${title}的视频`}
          onPress={() => video && VideoPopPlay.open({ source: { uri: video } })}
        >
          <ImageUri source={{ uri: imgsrc }} style={styles.picture} radius={PICTURE / 2} />
          <View style={styles.playMark}>
            <Icon name="icon-play" size={24} color={tint.soft} />
          </View>
        </Touch>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <View style={styles.tags}>
          <Chips labels={tag} />
        </View>
        <Text numberOfLines={3} style={styles.content}>
          {content}
        </Text>
        <Touch
          accessibilityLabel={title}
          aria-pressed={isCurrent}
          style={styles.choose}
          onPress={onPress}
        >
          <Text style={[styles.chooseText, { color: GOD.Theme.theme }]}>确定</Text>
        </Touch>
        {isCurrent && (
          <View style={styles.tick}>
            <Icon name="icon-selected" size={30} />
          </View>
        )}
      </Touch>
    </View>
  );
}

const ROW = 275;
const PICTURE = 100;
const GAP = 6;

const styles = StyleSheet.create({
  panel: { flex: 1, backgroundColor: tint.panel },
  list: { padding: GAP },
  cell: { width: '50%', height: ROW, padding: GAP },
  card: {
    flex: 1,
    alignItems: 'center',
    gap: 6,
    paddingTop: space.edge,
    paddingHorizontal: space.apart,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: tint.white,
  },
  picture: { width: PICTURE, height: PICTURE, backgroundColor: tint.blank },
  playMark: {
    position: 'absolute',
    right: 2,
    bottom: 2,
    padding: 1,
    borderRadius: 13,
    backgroundColor: tint.white,
  },
  title: { fontSize: 16, fontWeight: '700', color: tint.ink },
  // The card's height is fixed: a second line of tags would push the text behind the button.
  tags: { maxHeight: 18, maxWidth: '100%', overflow: 'hidden' },
  content: { fontSize: 12, lineHeight: 17, color: tint.faint, textAlign: 'center' },
  choose: { position: 'absolute', bottom: 10 },
  chooseText: { fontSize: 14, fontWeight: '600' },
  tick: { position: 'absolute', right: 0, bottom: 0 },
});
