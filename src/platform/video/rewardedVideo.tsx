// Rewarded videos. The server provides a video, which the user must watch for some seconds.
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';

import { parseJson } from '@/utils/json';
import { read, type Told } from '@/utils/shape';

import { useSafeAreaInsets } from '../layout/safeArea';
import { send } from '../network/request';
import { overlay } from '../overlay/layers';
import { settings } from '../settings';
import { appState } from '../system/appState';
import { isWebAddress } from '../web/webPage';
import { VideoView } from './VideoView';

/** The server's answer at "/ad/next". It returns null if it has no video for the user. */
export const videoShape = {
  video: '',
  /** How long the user must watch the video. */
  seconds: 0,
  /** Id of the reward. */
  reward: '',
} as const;

type Offer = Told<typeof videoShape>;

/** `data` is the id of the earned reward. */
interface VideoEnd {
  /** "onClose": the user has closed the video too early. "onError": there is no video. */
  type: 'onReward' | 'onClose' | 'onError';
  data: string;
}

const NO_VIDEO: VideoEnd = { type: 'onError', data: '' };

let user = '';

export const rewardedVideo = {
  /** Must be called first, with the id of the user who receives the reward. */
  init(userId: string) {
    user = userId;
  },
  /** Shows a video and returns how it ended. The signal cancels the loading. */
  async load(onShown: () => void, signal: AbortSignal): Promise<VideoEnd> {
    const address = `${settings.apiHost}/ad/next?user=${encodeURIComponent(user)}`;
    const answer = await send(address, { signal }).catch(() => null);
    const offer = read(parseJson(answer?.text ?? ''), videoShape);
    if (!isWebAddress(offer.video) || !offer.reward) return NO_VIDEO;
    onShown();
    return show(offer);
  },
};

const show = (offer: Offer) =>
  new Promise<VideoEnd>((resolve) => {
    let end: VideoEnd = { type: 'onClose', data: '' };
    const view = overlay.show({
      kind: 'view',
      content: (
        <VideoPage
          {...offer}
          onEarned={() => {
            end = { type: 'onReward', data: offer.reward };
          }}
          onError={() => {
            if (end.type === 'onClose') end = NO_VIDEO;
            view.close();
          }}
          onClose={() => view.close()}
        />
      ),
      onCloseRequest: () => view.close(),
      onHidden: () => resolve(end),
    });
  });

interface Props extends Offer {
  onEarned(): void;
  onError(): void;
  onClose(): void;
}

function VideoPage({ video, seconds, onEarned, onError, onClose }: Props) {
  const { top } = useSafeAreaInsets();
  const [watched, setWatched] = useState(0);
  const [isPaused, setPaused] = useState(false);
  const [isLoading, setLoading] = useState(true);
  const left = Math.ceil(seconds - watched);
  const isEarned = left <= 0;
  useEffect(() => {
    if (isEarned) onEarned();
  }, [isEarned]); // eslint-disable-line react-hooks/exhaustive-deps
  useEffect(() => appState.onChange((state) => setPaused(state !== 'active')), []);

  const time = useRef(0);
  const onProgress = (now: number) => {
    // A short video repeats.
    const step = Math.max(0, now - time.current);
    time.current = now;
    setWatched((sum) => sum + step);
  };
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <VideoView
        uri={video}
        muted
        repeat
        paused={isPaused}
        style={StyleSheet.absoluteFill}
        onProgress={onProgress}
        onBuffer={setLoading}
        onError={onError}
        // A call has priority.
        onBlocked={() => setPaused(true)}
      />
      <View style={styles.bar}>
        <Text style={[styles.pill, styles.text]}>广告</Text>
        <Pressable accessibilityRole="button" hitSlop={10} style={styles.pill} onPress={onClose}>
          <Text style={styles.text}>{isEarned ? '领取奖励' : `${left} 秒后得奖励 ｜ 关闭`}</Text>
        </Pressable>
      </View>
      <View style={styles.middle}>
        {isPaused ? (
          <Pressable
            accessibilityRole="button"
            style={styles.pill}
            onPress={() => setPaused(false)}
          >
            <Text style={styles.text}>继续播放</Text>
          </Pressable>
        ) : (
          isLoading && <ActivityIndicator size="large" color="#ffffff" />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000000' },
  bar: { flexDirection: 'row', justifyContent: 'space-between', padding: 16 },
  middle: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  pill: {
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 18,
    backgroundColor: 'rgba(0,0,0,.5)',
  },
  text: { fontSize: 14, color: '#ffffff' },
});
