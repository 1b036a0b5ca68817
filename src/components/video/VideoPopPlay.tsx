// Plays a video full screen.
import { createRef, type RefObject } from 'react';
import { StyleSheet } from 'react-native';

import type { VideoHandle } from '@/platform/video/videoTypes';

import { saveMedia } from '../media/saveMedia';
import { Popup } from '../popup/Popup';
import { VideoPlayer, type VideoPlayerProps } from './VideoPlayer';

export type VideoPopOptions = Omit<VideoPlayerProps, 'onBack' | 'onDownload' | 'ref'>;

export class VideoPopPlay extends Popup {
  private static player: RefObject<VideoHandle | null> | null = null;

  static savePhoto(url: string) {
    return saveMedia(url, 'mp4');
  }

  static open(options: VideoPopOptions) {
    const { uri } = options.source;
    const player = createRef<VideoHandle>();
    const key = VideoPopPlay.present({
      kind: 'popup',
      style: styles.screen,
      onCloseRequest: () => VideoPopPlay.close(),
      content: (
        <VideoPlayer
          enableDownload={Boolean(uri)}
          {...options}
          ref={player}
          onBack={() => VideoPopPlay.close()}
          onDownload={() => VideoPopPlay.savePhoto(uri)}
        />
      ),
    });
    if (key) VideoPopPlay.player = player;
    return key;
  }

  static override close() {
    VideoPopPlay.player?.current?.stop();
    super.close();
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignSelf: 'stretch' },
});
