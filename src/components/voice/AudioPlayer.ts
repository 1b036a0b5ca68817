// The app's one voice recorder and player: a voice that starts ends the one before it.
import { ownedByUser } from '@/app/session/ownership';
import { createListeners } from '@/platform/listeners';
import { player } from '@/platform/sound/player';
import { recorder } from '@/platform/sound/recorder';
import { takeSound } from '@/platform/sound/soundOwner';
import type { PlaybackProgress, Recording, RecordingProgress } from '@/platform/sound/soundTypes';
import { forgive } from '@/platform/system/faults';

import { FSUtils } from '../media/FSUtils';
import { RNPermissions } from '../media/RNPermissions';

export type PlaybackListener = (progress: PlaybackProgress) => void;
export type RecordListener = (progress: RecordingProgress) => void;

interface Playback {
  onEnd?: () => void;
}

let recordingCount = 0;

export class AudioPlayer {
  private static playback: Playback | null = null;
  private static playbackListeners: PlaybackListener[] = [];
  /** Those under way, by their paths. */
  private static readonly recordings = new Map<string, Recording>();
  private static readonly stops = createListeners<[]>();

  static get isPlaying() {
    return AudioPlayer.playback !== null;
  }

  /** Gives the path of the recording, or "" when there is none. The user may have changed his mind while asked. */
  static async startRecord(listener: RecordListener, isWanted = () => true): Promise<string> {
    try {
      if (!(await RNPermissions.hasAudio()) || !isWanted()) return '';
      const name = `${Date.now()}_${++recordingCount}.${recorder.extension}`;
      const path = FSUtils.getCacheDir(name);
      AudioPlayer.recordings.set(path, await recorder.start(path, listener));
      return path;
    } catch (fault) {
      forgive('recorder')(fault);
      return '';
    }
  }

  /** True when it ended as wished: the recording lies at its path, or nothing is left of it. */
  static async stopRecord(path: string, isKept = true) {
    const recording = AudioPlayer.recordings.get(path);
    AudioPlayer.recordings.delete(path);
    try {
      await recording?.stop(isKept);
      return recording !== undefined;
    } catch (fault) {
      forgive('recorder')(fault);
      return false;
    }
  }

  /**
   * Plays a file or an address. Whoever listens calls `stop` when the position has reached the duration; `onEnd` tells
   * that something else is heard now, or that this voice can't be played.
   */
  static async play(path: string, listener?: PlaybackListener | null, onEnd?: () => void) {
    AudioPlayer.makeRoom();
    if (!takeSound(AudioPlayer.makeRoom)) {
      onEnd?.();
      return false;
    }
    const playback: Playback = { onEnd };
    AudioPlayer.playback = playback;
    if (listener) AudioPlayer.addListener(listener);
    try {
      await player.play(FSUtils.fs.address(path), (progress) =>
        AudioPlayer.playbackListeners.forEach((tell) => tell(progress)),
      );
      return true;
    } catch (fault) {
      forgive('player')(fault);
      // A voice that was stopped while it was loading has not failed.
      if (AudioPlayer.playback !== playback) return false;
      GOD.fn.msg('播放失败', 'error');
      onEnd?.();
      void AudioPlayer.stop();
      return false;
    }
  }

  private static makeRoom() {
    AudioPlayer.playback?.onEnd?.();
    void AudioPlayer.stop();
  }

  static async stop() {
    AudioPlayer.playback = null;
    AudioPlayer.removePlayBackListener();
    player.stop();
    AudioPlayer.stops.emit();
  }

  /** Hears of every stop, whoever asked for it. Gives back how to end that. */
  static onStop(listener: () => void) {
    return AudioPlayer.stops.add(listener);
  }

  static addListener(listener: PlaybackListener) {
    AudioPlayer.playbackListeners.push(listener);
  }

  static removePlayBackListener() {
    AudioPlayer.playbackListeners = [];
  }
}

ownedByUser({ reset: () => AudioPlayer.stop() });
