import { files } from '../files/files';
import type { Recorder } from './soundTypes';

const REPORT_EVERY = 100;

export const recorder: Recorder = {
  extension: 'wav',

  async start(path, onProgress) {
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
    return {
      async stop(isKept) {
        clearInterval(timer);
        if (device.state !== 'inactive') device.stop();
        stream.getTracks().forEach((track) => track.stop());
        await isStopped;
        if (isKept) await store(new Blob(pieces, { type: device.mimeType }), path);
      },
    };
  },
};

async function store(recording: Blob, path: string) {
  const { toWav } = await import('./wav');
  const address = URL.createObjectURL(await toWav(recording));
  await files.copy(address, path);
  URL.revokeObjectURL(address);
}
