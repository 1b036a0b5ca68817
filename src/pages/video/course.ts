// A paid course, as every page about it reads it.
import type { Told } from '@/utils/shape';

export const videoCourse = {
  number: '',
  title: '',
  /** Picture of its cover. */
  banner: '',
  content: '',
  /** How many have watched it. */
  hits: 0,
  like: 0,
  is_like: 0,
  /** 1: the user may see all of it. */
  is_buy: 0,
  price: '0.00',
  /** What it cost before. */
  price_show: '0.00',
  teacher: '',
  time_length: '',
  /** The video: all of it, or what can be tried. */
  public_url: '',
  /** Pages that introduce the teacher and the course. */
  video_teacher_url: '',
  video_about_url: '',
} as const;

export type VideoCourse = Told<typeof videoCourse>;

/** The shop's list; a video's page and the purchase ask for one course or lesson. */
export const coursePage = { videoResultData: [videoCourse] } as const;

const videoLesson = {
  number: '',
  title: '',
  time_length: '',
  /** 1: the user may see all of it, also before the course is bought. */
  is_buy: 0,
} as const;

export type VideoLesson = Told<typeof videoLesson>;

export const courseDetail = { ...coursePage, videoListArray: [videoLesson], tips: '' } as const;
