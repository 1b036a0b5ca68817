// The pictures and the video of a post, in a width that the screen sets.
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { ImageUri } from '@/components/media/ImageUri';
import { ImageZoomViewer } from '@/components/media/ImageZoomViewer';
import { Touch } from '@/components/Touch';
import { VideoSign } from '@/components/video/VideoSign';
import { useWindowSize } from '@/platform/layout/window';
import { between } from '@/utils/between';
import { imageThumb, imageUriSize, scaleChatImageSize, type Size } from '@/utils/picture';
import { rowPart } from '@/utils/rowPart';

import type { DynamicPost } from './post';

const GAP = 2;
const SMALLEST = 100;
const LONG_PRESS = 250;

/** Width of everything beside the pictures in the feed: the author's column and the card's edges. */
const FEED_MARGIN = 84;
/** Least free space beside a single picture or video. */
const SINGLE_MARGIN = 74;

function useSizes(contentWidth?: number) {
  const { width } = useWindowSize();
  const content = contentWidth ?? width - FEED_MARGIN;
  const most = Math.min(width - SINGLE_MARGIN, content - 2 * GAP);
  return { cell: rowPart(content, 3) - 2 * GAP, most };
}

/** Scaled to fit the limits; a square if the size is unknown. */
function singleSize({ width, height }: Size, cell: number, most: number): Size {
  const scaled = scaleChatImageSize(most, width, height, SMALLEST, most);
  const side = (length: number) => between(length || cell, SMALLEST, most);
  return { width: side(scaled.width), height: side(scaled.height) };
}

interface ImageViewProps {
  item: Pick<DynamicPost, 'po_img_array'>;
  contentWidth?: number;
}

export const ImageView = memo(function ImageView({ item, contentWidth }: ImageViewProps) {
  const { cell, most } = useSizes(contentWidth);
  const pictures = item.po_img_array;
  if (!pictures.length) return null;

  const isSingle = pictures.length === 1;
  const size = isSingle
    ? singleSize(imageUriSize(pictures[0]), cell, most)
    : { width: cell, height: cell };
  // Four pictures form two rows of two.
  const columns = pictures.length === 4 ? 2 : 3;
  return (
    <View style={[styles.grid, !isSingle && { width: columns * (cell + 2 * GAP) }]}>
      {pictures.map((uri, index) => (
        <ImageUri
          key={`${index} ${uri}`}
          accessibilityLabel={`图片${index + 1}`}
          source={{ uri: imageThumb(uri, isSingle ? most * 1.2 : 't_community') }}
          resizeMode={isSingle ? 'contain' : 'cover'}
          bgSize={60}
          style={[styles.cell, size]}
          onPress={() => ImageZoomViewer.show(pictures, index, true)}
        />
      ))}
    </View>
  );
});

export interface Video extends Size {
  uri: string;
  thumb: string;
  duration: number;
}

export const videoOf = (post: DynamicPost): Video => ({
  uri: post.po_video_url,
  thumb: post.po_video_face_url,
  duration: post.po_video_time,
  ...imageUriSize(post.po_video_face_url),
});

interface VideoItemProps {
  data: Video;
  contentWidth?: number;
  onPress?(): void;
  onLongPress?(): void;
}

export function VideoItem({ data, contentWidth, onPress, onLongPress }: VideoItemProps) {
  const { cell, most } = useSizes(contentWidth);
  return (
    <Touch
      accessibilityLabel="视频"
      delayLongPress={LONG_PRESS}
      style={[styles.video, singleSize(data, cell, most)]}
      onPress={onPress}
      onLongPress={onLongPress}
    >
      <ImageUri source={{ uri: data.thumb }} resizeMode="contain" style={StyleSheet.absoluteFill} />
      <VideoSign duration={data.duration} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { margin: GAP, borderRadius: 4, overflow: 'hidden' },
  video: { margin: GAP, borderRadius: 4, overflow: 'hidden', backgroundColor: '#000' },
});
