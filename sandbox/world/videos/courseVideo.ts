// The video of a course: a running clock, as long as the course.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { readVideo, writeVideo } from './mp4';

const video = readVideo(readFileSync(join(__dirname, 'course.mp4')));

export const courseVideo = (seconds: number) =>
  writeVideo({ ...video, frames: video.frames.slice(0, seconds * video.rate) });
