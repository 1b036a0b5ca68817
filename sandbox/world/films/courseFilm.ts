// The video of a course: a running clock, as long as the course.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { readFilm, writeFilm } from './mp4';

const film = readFilm(readFileSync(join(__dirname, 'course.mp4')));

export const courseFilm = (seconds: number) =>
  writeFilm({ ...film, frames: film.frames.slice(0, seconds * film.rate) });
