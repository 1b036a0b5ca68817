// Prepares videos for sending. A browser can't compress them.
import { fittingSize } from '@/utils/picture';

import { PREVIEW_SIDE } from './videoTypes';

const TIME_LIMIT = 10_000;

const waitFor = (video: HTMLVideoElement, event: string) =>
  new Promise((resolve, reject) => {
    video.addEventListener(event, resolve, { once: true });
    video.addEventListener('error', () => reject(new Error('No readable video')), { once: true });
  });

export const videoTools = {
  /** Returns the path of a smaller copy, or of the video itself if it can't be made smaller. */
  compress: async (file: string, _longestSide: number) => file,

  /** Returns the address of a picture of the first frame. */
  async thumbnail(file: string) {
    const video = document.createElement('video');
    video.muted = true;
    video.playsInline = true;
    video.preload = 'auto';
    const isLoaded = waitFor(video, 'loadeddata');
    video.src = file;
    // An iPhone's browser loads no picture before the video plays, and refuses to play it while it saves power.
    const isLate = new Promise((_resolve, reject) =>
      setTimeout(reject, TIME_LIMIT, new Error('No picture of the video')),
    );
    await Promise.race([Promise.any([isLoaded, video.play()]), isLate]);
    const { videoWidth: width, videoHeight: height } = video;
    const canvas = document.createElement('canvas');
    Object.assign(canvas, fittingSize({ width, height }, PREVIEW_SIDE, PREVIEW_SIDE));
    canvas.getContext('2d')!.drawImage(video, 0, 0, canvas.width, canvas.height);
    video.removeAttribute('src');
    video.load();
    const blob = await new Promise<Blob | null>((resolve) =>
      canvas.toBlob(resolve, 'image/jpeg', 0.8),
    );
    if (!blob) throw new Error('No picture of the video');
    return URL.createObjectURL(blob);
  },
};
