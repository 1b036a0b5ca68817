// Rewarded videos in a browser. The server provides a video, which the user must watch for some seconds.
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { overlay } from '../overlay/layers';
import { settings } from '../settings';
import type { RewardedVideo } from './rewardedVideoTypes';
import { VideoView } from './VideoView';

export interface VideoOffer {
  video: string;
  /** How long the user must watch the video. */
  seconds: number;
  /** Id of the reward. */
  reward: string;
}

let user = '';

export const rewardedVideo: RewardedVideo = {
  init(userId) {
    user = userId;
  },
  async load(onShown, signal) {
    const address = `${settings.apiHost}/ad/next?user=${encodeURIComponent(user)}`;
    const answer = await fetch(address, { signal });
    const offer = (await answer.json()) as VideoOffer | null;
    if (!offer) return { type: 'onError', data: '' };
    onShown();
    const isEarned = await show(offer);
    return isEarned ? { type: 'onReward', data: offer.reward } : { type: 'onClose', data: '' };
  },
};

/** Resolves to true if the user has watched the video for long enough. */
const show = (offer: VideoOffer) =>
  new Promise<boolean>((resolve) => {
    let isEarned = false;
    const view = overlay.show({
      kind: 'view',
      content: (
        <VideoPage
          {...offer}
          onEarned={() => {
            isEarned = true;
          }}
          onClose={() => view.close()}
        />
      ),
      onCloseRequest: () => view.close(),
      onHidden: () => resolve(isEarned),
    });
  });

interface Props extends VideoOffer {
  onEarned(): void;
  onClose(): void;
}

function VideoPage({ video, seconds, onEarned, onClose }: Props) {
  const [left, setLeft] = useState(seconds);
  useEffect(() => {
    if (left <= 0) {
      onEarned();
      return undefined;
    }
    const timer = setTimeout(() => setLeft(left - 1), 1000);
    return () => clearTimeout(timer);
  }, [left]); // eslint-disable-line react-hooks/exhaustive-deps
  return (
    <View style={styles.page}>
      <VideoView uri={video} muted repeat style={StyleSheet.absoluteFill} />
      <View style={styles.bar}>
        <Text style={[styles.pill, styles.text]}>广告</Text>
        <Pressable accessibilityRole="button" hitSlop={10} style={styles.pill} onPress={onClose}>
          <Text style={styles.text}>{left > 0 ? `${left} 秒后得奖励 ｜ 关闭` : '领取奖励'}</Text>
        </Pressable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000000' },
  bar: { flexDirection: 'row', justifyContent: 'space-between', padding: 16 },
  pill: {
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 18,
    backgroundColor: 'rgba(0,0,0,.5)',
  },
  text: { fontSize: 14, color: '#ffffff' },
});
