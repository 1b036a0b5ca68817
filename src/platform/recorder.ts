import { files } from './files';
import type { Recorder } from './soundTypes';

const REPORT_EVERY = 100;

/** Ends the recording under way and stores it. */
let finish: (() => Promise<void>) | null = null;

export const recorder: Recorder = {
  extension: 'wav',

  async start(path, onProgress) {
    await recorder.stop().catch(() => {});
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    const device = new MediaRecorder(stream);
    const pieces: Blob[] = [];
    device.ondataavailable = ({ data }) => pieces.push(data);
    const isStopped = new Promise((resolve) => (device.onstop = resolve));

    device.start();
    const startedAt = performance.now();
    const timer = setInterval(
      () => onProgress({ currentPosition: performance.now() - startedAt }),
      REPORT_EVERY,
    );
    finish = async () => {
      clearInterval(timer);
      if (device.state !== 'inactive') device.stop();
      await isStopped;
      stream.getTracks().forEach((track) => track.stop());
      await store(new Blob(pieces, { type: device.mimeType }), path);
    };
  },

  async stop() {
    const end = finish;
    finish = null;
    await end?.();
  },
};

async function store(recording: Blob, path: string) {
  const { toWav } = await import('./wav');
  const address = URL.createObjectURL(await toWav(recording));
  await files.copy(address, path);
  URL.revokeObjectURL(address);
}
