// The media of a new post: up to nine pictures, or one video.
import { type Ref, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { ImageSelect, type ImageSelectHandle } from '@/components/media/ImageSelect';
import { PickTile } from '@/components/media/PickTile';
import { RNImagePicker } from '@/components/media/RNImagePicker';
import { ActionSheet } from '@/components/popup/ActionSheet';
import { videoThumb } from '@/components/video/shrinkVideo';
import { VideoPopPlay } from '@/components/video/VideoPopPlay';
import { useWindowSize } from '@/platform/layout/window';
import { forgive } from '@/platform/system/faults';

import { VideoItem } from '../PostMedia';
import { type ChosenVideo, showVideoFailure } from './VideoUpload';

interface Props {
  /** The grid of pictures. It exists only while no video is chosen. */
  grid: Ref<ImageSelectHandle>;
  video: ChosenVideo | null;
  onVideo(video: ChosenVideo | null): void;
}

const SIDES = 30;
const MOST_PICTURES = 9;
/** Enough for any screen; larger pictures would only take longer to upload. */
const PICTURES = { maxWidth: 2500, maxHeight: 2500 } as const;

export function MediaField({ grid, video, onVideo }: Props) {
  const width = useWindowSize().width - SIDES;
  const [isEmpty, setEmpty] = useState(true);
  const tile = width / 3;
  if (video) return <VideoTile video={video} width={width} onVideo={onVideo} />;
  return (
    <View style={styles.tiles}>
      <ImageSelect
        ref={grid}
        maxLen={MOST_PICTURES}
        path="community"
        // An empty grid is one tile wide, to leave room for the video button.
        boxWidth={isEmpty ? tile : width}
        itemSize={tile}
        resizeMode="cover"
        itemStyle={styles.add}
        picker={PICTURES}
        update={(pictures) => setEmpty(!pictures.length)}
      />
      {isEmpty && (
        <PickTile
          title="添加视频"
          icon="icon-video1"
          size={tile}
          style={styles.add}
          onPress={() => pickVideo(onVideo)}
        />
      )}
    </View>
  );
}

function pickVideo(onVideo: Props['onVideo']) {
  RNImagePicker.open(
    async (picked, ok) => {
      if (!ok) return;
      const wait = GOD.fn.loading.wait('处理中...');
      const thumb = await videoThumb(picked.file).catch(forgive('video'));
      wait.end();
      if (thumb) onVideo({ ...picked, thumb });
      else showVideoFailure();
    },
    { mediaType: 'video' },
    ['library'],
  );
}

interface ChosenProps extends Pick<Props, 'onVideo'> {
  video: ChosenVideo;
  width: number;
}

function VideoTile({ video, width, onVideo }: ChosenProps) {
  const { uri, thumb, duration = 0, ...size } = video;
  const remove = () => onVideo(null);
  const play = () =>
    VideoPopPlay.open({
      source: { uri },
      enableDownload: false,
      button: [
        {
          label: (
            <View aria-label="移除" style={styles.remove}>
              <Icon name="icon-df-destroy" size={18} color={tint.white} />
            </View>
          ),
          callback() {
            remove();
            VideoPopPlay.close();
          },
        },
      ],
    });
  const offer = () =>
    ActionSheet.show(null, [
      { title: '重新上传', onPress: () => pickVideo(onVideo) },
      { title: '移除', onPress: remove },
      { title: '取消' },
    ]);
  return (
    <>
      <VideoItem
        data={{ uri, thumb, duration, width: size.width, height: size.height }}
        contentWidth={width}
        onPress={play}
        onLongPress={offer}
      />
      <Text style={styles.hint}>长按移除</Text>
    </>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap' },
  add: { backgroundColor: tint.panel },
  remove: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
    backgroundColor: 'rgba(255,255,255,.3)',
  },
  hint: { paddingVertical: space.near, fontSize: 12, color: tint.faint },
});
