// A post on a user's page: the date, a small preview, and the beginning of the text.
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { space, tint } from '@/app/look';
import { ImageUri } from '@/components/media/ImageUri';
import { Touch } from '@/components/Touch';
import { VideoSign } from '@/components/video/VideoSign';

import { type DynamicPost, hasVideo } from '../post';

interface Props {
  post: DynamicPost;
  onPress(): void;
}

const MOST_LINES = 3;

export function HomePost({ post, onPress }: Props) {
  const { po_content, po_img_array, time_day, time_month } = post;
  const isVideo = hasVideo(post);
  const count = isVideo ? 0 : po_img_array.length;
  return (
    <Touch onPress={onPress} style={styles.row}>
      <Text numberOfLines={1} style={styles.date}>
        <Text style={styles.day}>{time_day}</Text> {time_month}
      </Text>
      {isVideo && (
        <View style={styles.box}>
          <Part uri={GOD.fn.thumb(post.po_video_face_url, 100)} style={styles.whole} />
          <VideoSign size={30} />
        </View>
      )}
      {count > 0 && <Pictures pictures={po_img_array} />}
      {isVideo || count > 0 ? (
        <View style={styles.words}>
          <Text numberOfLines={MOST_LINES} style={styles.text}>
            {po_content}
          </Text>
          {count > 0 && <Text style={styles.count}>共{count}张</Text>}
        </View>
      ) : (
        <View style={styles.panel}>
          <Text numberOfLines={MOST_LINES} style={styles.textOnly}>
            {po_content}
          </Text>
        </View>
      )}
    </Touch>
  );
}

/** Shapes of the preview's parts. The index is the number of pictures; more than three use `GRID`. */
const LAYOUTS = [[], ['whole'], ['tall', 'tall'], ['tall', 'square', 'square']] as const;
const GRID = ['square', 'square', 'square', 'square'] as const;

function Pictures({ pictures }: { pictures: readonly string[] }) {
  const shapes = LAYOUTS[pictures.length] ?? GRID;
  const quality = pictures.length > 1 ? 80 : undefined;
  return (
    <View style={[styles.box, styles.grid]}>
      {shapes.map((shape, index) => (
        <Part key={index} uri={GOD.fn.thumb(pictures[index], 100, quality)} style={styles[shape]} />
      ))}
    </View>
  );
}

const Part = ({ uri, style }: { uri: string; style: StyleProp<ViewStyle> }) => (
  <View style={[styles.part, style]}>
    <ImageUri source={{ uri }} resizeMode="cover" bgSize={24} style={StyleSheet.absoluteFill} />
  </View>
);

const BOX = 90;
const GAP = 2;
const HALF = (BOX - GAP) / 2;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    marginTop: 15,
    paddingHorizontal: space.edge,
  },
  date: { width: 80, paddingRight: space.near, fontSize: 12, color: tint.ink },
  day: { fontSize: 20, fontWeight: '700' },
  box: { width: BOX, height: BOX, overflow: 'hidden' },
  /** Filled column by column, so that a tall part is beside two squares. */
  grid: { flexWrap: 'wrap', gap: GAP },
  part: { overflow: 'hidden', backgroundColor: tint.blank },
  whole: { width: BOX, height: BOX },
  tall: { width: HALF, height: BOX },
  square: { width: HALF, height: HALF },
  words: { flex: 1, minHeight: BOX, justifyContent: 'space-between', paddingLeft: space.apart },
  text: { fontSize: 14, lineHeight: 20, color: tint.ink },
  count: { fontSize: 12, color: tint.faint },
  panel: {
    flex: 1,
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: space.near,
    paddingVertical: 6,
    backgroundColor: tint.panel,
  },
  textOnly: { fontSize: 12, lineHeight: 18, color: tint.ink },
});
