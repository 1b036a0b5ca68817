// One press of the hold-to-talk bar, from the finger's touch to the voice that is sent or dropped.
import { withinLogin } from '@/app/session/ownership';
import { takeSound } from '@/platform/sound/soundOwner';
import type { RecordingProgress } from '@/platform/sound/soundTypes';

import { RNPermissions } from '../media/RNPermissions';
import { AudioPlayer } from './AudioPlayer';

export interface VoicePressState {
  isRecording: boolean;
  /** The finger is where letting go cancels. */
  isCancelling: boolean;
  /** Seconds until the recording ends by itself; null while there are plenty. */
  countdown: number | null;
}

interface Settings {
  /** Longest recording in seconds. */
  max: number;
  onChange(state: VoicePressState): void;
  onSend?(file: string, seconds: number): void;
}

const COUNTED = 10;
const SHORTEST = 1;

export class VoicePress {
  state: VoicePressState = { isRecording: false, isCancelling: false, countdown: null };
  private isOver = false;
  private seconds = 0;
  private recording: Promise<string> | null = null;

  constructor(private readonly settings: Settings) {}

  async start() {
    await RNPermissions.hasMicrophone();
    if (this.isOver) return;
    void AudioPlayer.stop();
    if (!takeSound(() => void this.drop())) return;
    this.recording = AudioPlayer.startRecord(this.follow, () => !this.isOver);
    this.change({ isRecording: true });
    // Without a microphone the panel would promise what doesn't happen.
    if (!(await this.recording)) await this.drop();
  }

  move(isCancelling: boolean) {
    if (!this.isOver && isCancelling !== this.state.isCancelling) this.change({ isCancelling });
  }

  /** The finger was lifted, or the time is up. */
  async release() {
    if (this.isOver) return;
    const { seconds, recording } = this;
    const isShort = seconds < SHORTEST;
    const isKept = !isShort && !this.state.isCancelling;
    const file = await withinLogin(this.end(isKept));
    // Also when the microphone had not opened yet.
    if (isShort && recording) GOD.fn.msg('说话时间太短', 'info', 'center', true);
    else if (isKept && file) this.settings.onSend?.(file, Number(seconds.toFixed(2)));
  }

  /** The touch was taken away: by a call, another app or the back key. */
  async drop() {
    await this.end(false);
  }

  /** Gives the path of what was recorded, or "". */
  private async end(isKept: boolean) {
    if (this.isOver) return '';
    this.isOver = true;
    this.change({ isRecording: false });
    const file = await this.recording;
    if (!file) return '';
    const isStopped = await AudioPlayer.stopRecord(file, isKept);
    if (isStopped || !isKept) return file;
    GOD.fn.msg('执行失败，请稍后重试', 'info', 'center', true);
    return '';
  }

  private readonly follow = ({ currentPosition }: RecordingProgress) => {
    this.seconds = currentPosition / 1000;
    const left = Math.floor(this.settings.max - this.seconds);
    if (left < 0) void this.release();
    else if (left < COUNTED && left + 1 !== this.state.countdown) {
      this.change({ countdown: left + 1 });
    }
  };

  private change(part: Partial<VoicePressState>) {
    this.state = { ...this.state, ...part };
    this.settings.onChange(this.state);
  }
}
