// Makes a video of the phone small enough to be sent.
import { withinLogin } from '@/app/session/ownership';
import { videoTools } from '@/platform/video/videoTools';

import { FSUtils } from '../media/FSUtils';

interface Video {
  /** Path of the local file. */
  file: string;
  /** 0 when they aren't known. */
  width: number;
  height: number;
}

/** In bytes. */
const LARGEST = 102_400_000;
const SHORT_SIDE = 720;

/** A video keeps its shape when its short side is held to 720. */
export function longestSide({ width, height }: Pick<Video, 'width' | 'height'>) {
  const [short, long] = [Math.min(width, height), Math.max(width, height)];
  return short > 0 ? Math.trunc((Math.min(SHORT_SIDE, short) * long) / short) : SHORT_SIDE;
}

/** The user is told when it isn't. A video without a size can't be sent either. */
export function isVideoSendable(size = 0) {
  if (size > 0 && size <= LARGEST) return true;
  GOD.fn.msg('视频太大，暂不支持', 'warning', 'center');
  return false;
}

/** The path of a copy to send; null when even that is too large, which the user knows then. */
export async function shrinkVideo(video: Video) {
  const { file, size } = await withinLogin(compress(video));
  return isVideoSendable(size) ? file : null;
}

async function compress(video: Video) {
  const file = await videoTools.compress(video.file, longestSide(video));
  const { size } = await FSUtils.fs.stat(file);
  return { file, size };
}

/** The path of its first picture. */
export const videoThumb = (file: string) => withinLogin(videoTools.thumbnail(file));
