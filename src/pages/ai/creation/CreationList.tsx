// The assistants of one category.
import { StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import type { AiColumn } from '@/app/records';
import { Icon } from '@/components/icon';
import { ImageUri } from '@/components/media/ImageUri';
import { PagedList } from '@/components/RefreshList';
import { Touch } from '@/components/Touch';
import { LinearGradient } from '@/platform/drawing/LinearGradient';

import { type AiAssistant, assistantPage } from './assistants';

const PAGE = 10;

export const CreationList = ({ data }: { data: AiColumn }) => (
  <PagedList
    action="ai_list"
    fields={{ parent_id: data.parent_id }}
    page={assistantPage}
    identify={({ uuid }) => uuid}
    pageSize={PAGE}
    flash={false}
    numColumns={2}
    placeholderItem={() => (
      <View style={styles.cell}>
        <View style={styles.card} />
      </View>
    )}
    placeholder={PAGE}
    placeholderTag={`creation-${data.parent_id}`}
    contentContainerStyle={styles.list}
    renderItem={({ item }) => <Card assistant={item} />}
  />
);

function Card({ assistant }: { assistant: AiAssistant }) {
  const { uuid, nickname, ico, placeholder } = assistant;
  return (
    <Touch
      style={styles.cell}
      onPress={() => GOD.navigationRef?.navigate('AiChat', { number: uuid, data: assistant })}
    >
      <View style={styles.card}>
        <ImageUri source={{ uri: ico }} style={StyleSheet.absoluteFill} bgSize={50} />
        <LinearGradient colors={['rgba(17,24,32,0)', 'rgba(17,24,32,.78)']} style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {nickname}
          </Text>
          <Text numberOfLines={2} style={styles.text}>
            {placeholder}
          </Text>
        </LinearGradient>
        <Icon
          name="icon-right3"
          size={34}
          color={['rgba(255,255,255,.2)', 'rgba(255,255,255,.4)', 'rgba(255,255,255,.3)']}
          style={styles.corner}
        />
      </View>
    </Touch>
  );
}

export const COLUMN = 70;
const GAP = 13;

const styles = StyleSheet.create({
  list: { paddingTop: GAP, paddingHorizontal: 7 },
  cell: { width: '50%', paddingBottom: GAP, paddingHorizontal: GAP / 2 },
  card: {
    aspectRatio: 0.75,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: tint.blank,
  },
  words: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    gap: 2,
    paddingTop: 30,
    paddingLeft: 10,
    paddingRight: 34,
    paddingBottom: 10,
  },
  name: { fontSize: 15, fontWeight: '700', color: tint.white },
  text: { fontSize: 11, lineHeight: 15, color: 'rgba(255,255,255,.85)' },
  corner: { position: 'absolute', right: 0, bottom: 0 },
});
