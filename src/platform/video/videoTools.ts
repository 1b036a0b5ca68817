// What a video needs before it is sent. A browser can't make it smaller.
import { fittingSize } from '@/utils/picture';

const LONGEST_SIDE = 480;

const heard = (video: HTMLVideoElement, event: string) =>
  new Promise((resolve, reject) => {
    video.addEventListener(event, resolve, { once: true });
    video.addEventListener('error', () => reject(new Error('No readable video')), { once: true });
  });

export const videoTools = {
  /** Gives the path of a smaller copy, or of the video itself where there is nothing to gain. */
  compress: async (file: string, _longestSide: number) => file,

  /** Gives the address of the video's first picture. */
  async thumbnail(file: string) {
    const video = document.createElement('video');
    video.muted = true;
    video.playsInline = true;
    video.preload = 'auto';
    const isLoaded = heard(video, 'loadeddata');
    video.src = file;
    await isLoaded;
    const { videoWidth: width, videoHeight: height } = video;
    const canvas = document.createElement('canvas');
    Object.assign(canvas, fittingSize({ width, height }, LONGEST_SIDE, LONGEST_SIDE));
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
