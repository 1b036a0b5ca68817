// The thumbnail on the login screen and the video that it opens.
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text } from 'react-native';

import { space, tint } from '@/app/look';
import { Icon } from '@/components/icon';
import { Touch } from '@/components/Touch';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import { overlay } from '@/platform/overlay/layers';
import { settings } from '@/platform/settings';
import { VideoView } from '@/platform/video/VideoView';

/** In seconds. */
const START = 2;

export function IntroVideo() {
  const open = () =>
    overlay.show({
      kind: 'popup',
      style: styles.panel,
      content: (close) => <DigVideo close={close} />,
    });
  return (
    <Touch style={styles.thumbnail} accessibilityLabel="关于Orbelle" onPress={open}>
      <LinearGradient colors={['#1f2a37', '#0c5a3a']} style={styles.picture}>
        <Icon name="icon-play" size={24} color="rgba(255,255,255,.9)" />
      </LinearGradient>
      <Text style={styles.caption}>关于Orbelle</Text>
    </Touch>
  );
}

function DigVideo({ close }: { close(): void }) {
  const [isPaused, setPaused] = useState(false);
  const [isLoading, setLoading] = useState(true);
  return (
    <>
      <Touch
        accessibilityLabel={isPaused ? '播放' : '暂停'}
        style={styles.video}
        onPress={() => setPaused(!isPaused)}
      >
        <VideoView
          uri={settings.introVideo}
          paused={isPaused}
          startAt={START}
          fit="contain"
          style={StyleSheet.absoluteFill}
          onLoad={() => setLoading(false)}
          onBuffer={setLoading}
          onError={() => setLoading(false)}
          onEnd={() => setPaused(true)}
          onBlocked={() => setPaused(true)}
        />
        {isLoading && <ActivityIndicator size="large" color={tint.hint} />}
        {isPaused && <Icon name="icon-play" size={65} color="rgba(255,255,255,.7)" />}
      </Touch>
      <Touch style={styles.close} accessibilityLabel="关闭" onPress={close}>
        <Icon name="icon-cancel" size={24} color={GOD.Theme.theme} />
      </Touch>
    </>
  );
}

const styles = StyleSheet.create({
  thumbnail: { alignItems: 'center', gap: space.tight },
  picture: {
    width: 56,
    height: 56,
    borderRadius: 12,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  caption: { fontSize: 11, color: tint.faint },
  panel: { width: '100%', aspectRatio: 1, backgroundColor: tint.white },
  video: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
