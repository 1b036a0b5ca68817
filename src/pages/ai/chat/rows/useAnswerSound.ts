// Plays the spoken form of an answer.
import { useEffect, useState } from 'react';

import { FSUtils } from '@/components/media/FSUtils';
import { RNPermissions } from '@/components/media/RNPermissions';
import { AudioPlayer } from '@/components/voice/AudioPlayer';
import { isAndroid } from '@/platform/device';

import type { AiMessage } from '../message';

type Body = AiMessage['body'];

export function useAnswerSound(body: Body) {
  const [isPlaying, setPlaying] = useState(false);
  useEffect(() => AudioPlayer.onStop(() => setPlaying(false)), []);

  async function toggle() {
    if (isPlaying) {
      await AudioPlayer.stop();
      return;
    }
    let isWanted = true;
    const stopListening = AudioPlayer.onStop(() => (isWanted = false));
    const sound = await findSound(body).finally(stopListening);
    // The user has left meanwhile, or another sound has started.
    if (!sound || !isWanted) return;
    await AudioPlayer.play(
      sound,
      ({ currentPosition, duration }) => {
        if (currentPosition >= duration) void AudioPlayer.stop();
        else setPlaying(true);
      },
      () => setPlaying(false),
    );
  }
  return { isPlaying, toggle };
}

/** "" when the sound could not be fetched. */
async function findSound({ file, localPath = '', remotePath = '' }: NonNullable<Body> = {}) {
  await RNPermissions.hasStorage().catch(() => false);
  if (!isAndroid) return remotePath || localPath;
  const path = file || localPath;
  if (path && (await FSUtils.exists(path))) return path;
  if (!remotePath || !localPath) return remotePath;
  return FSUtils.downloadFile(remotePath, localPath).catch(() => '');
}
