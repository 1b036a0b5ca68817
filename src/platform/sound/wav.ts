// Converts a browser's recording to mono WAV, since not every phone can play the browser's formats. The sample rate is
// enough for voices.
import { between } from '@/utils/between';

const RATE = 16_000;
const HEADER_SIZE = 44;
const SAMPLE_SIZE = 2;

export async function toWav(recording: Blob): Promise<Blob> {
  const context = new OfflineAudioContext(1, 1, RATE);
  const sound = await context.decodeAudioData(await recording.arrayBuffer());
  const samples = mix(sound);
  const wav = new DataView(new ArrayBuffer(HEADER_SIZE + samples.length * SAMPLE_SIZE));
  writeHeader(wav);
  samples.forEach((sample, index) => {
    const level = between(sample, -1, 1) * 0x7fff;
    wav.setInt16(HEADER_SIZE + index * SAMPLE_SIZE, level, true);
  });
  return new Blob([wav], { type: 'audio/wav' });
}

function mix(sound: AudioBuffer) {
  const channels = Array.from({ length: sound.numberOfChannels }, (_, index) =>
    sound.getChannelData(index),
  );
  return channels[0]!.map((_, index) => {
    const sum = channels.reduce((total, channel) => total + channel[index]!, 0);
    return sum / channels.length;
  });
}

function writeHeader(wav: DataView) {
  const size = wav.byteLength;
  const text = (at: number, word: string) =>
    [...word].forEach((letter, index) => wav.setUint8(at + index, letter.charCodeAt(0)));
  const PCM = 1;
  const MONO = 1;
  text(0, 'RIFF');
  wav.setUint32(4, size - 8, true);
  text(8, 'WAVEfmt ');
  wav.setUint32(16, 16, true);
  wav.setUint16(20, PCM, true);
  wav.setUint16(22, MONO, true);
  wav.setUint32(24, RATE, true);
  wav.setUint32(28, RATE * SAMPLE_SIZE, true);
  wav.setUint16(32, SAMPLE_SIZE, true);
  wav.setUint16(34, SAMPLE_SIZE * 8, true);
  text(36, 'data');
  wav.setUint32(40, size - HEADER_SIZE, true);
}
