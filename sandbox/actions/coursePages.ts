// A course with its lessons, its videos, and the web pages about the course and its teacher.
import type { courseDetail, coursePage } from '../../src/pages/video/course';
import type { saleTerms } from '../../src/pages/video/purchase/sale';
import { type Actions, type Call, type Pages, Reply, type Sent } from '../server/protocol';
import { pathOf } from '../server/request';
import {
  canSeeWhole,
  courseOf,
  courseRecord,
  hasBought,
  lengthOf,
  toggleLike,
} from '../world/courses';
import { courseVideo } from '../world/videos/courseVideo';
import { payTypes } from '../world/payments';
import { textPage } from '../world/texts';

/** In seconds. Without buying a course, only the trial can be watched. */
const TRIAL = 20;
const LESSON = 60;

export const actions: Actions = {
  video_list({ user, field }): Sent<typeof courseDetail> {
    const { course } = courseOf(field('number'));
    return {
      videoResultData: [courseRecord(user, course.number)],
      videoListArray: course.lessons.map((lesson) => ({
        number: lesson.number,
        title: lesson.title,
        time_length: lengthOf(1),
        is_buy: canSeeWhole(user, course, lesson) ? 1 : 0,
      })),
      tips: hasBought(user, course) ? '' : '第一课免费，其余各课购买前可以试看开头',
    };
  },

  video_show: ({ user, field }): Sent<typeof coursePage & typeof saleTerms> => ({
    videoResultData: [courseRecord(user, field('number'))],
    txt1: '应付金额',
    txt2: '购买即表示同意',
    txt3: '《课程购买服务协议》',
    txt4: 'video',
    payTypeArray: payTypes(user, courseOf(field('number')).course.price),
  }),

  video_like({ user, field }) {
    toggleLike(user, courseOf(field('number')).course);
  },
};

/** The last part of the path, without the file extension. */
const numberIn = ({ request }: Call) => /([^/]*?)(\.\w+)?$/.exec(pathOf(request))![1]!;

/** With small margins, since the app shows the page in a card that has its own padding. */
const introduction = (title: string, paragraphs: string[]) =>
  `${textPage(title, paragraphs)}<style>body { padding: 0 12px 4px }</style>`;

const video = (seconds: number) => new Reply(courseVideo(seconds), 'video/mp4');

export const pages: Pages = {
  '/video/whole/': (call) => {
    const { course, lesson } = courseOf(numberIn(call));
    return video(LESSON * (lesson ? 1 : course.lessons.length));
  },
  '/video/trial/': () => video(TRIAL),

  '/course/teacher/': (call) => {
    const { teacher, title } = courseOf(numberIn(call)).course;
    return introduction(teacher, [
      `《${title}》的主讲老师。每一节都从一件小事讲起，边做边讲，做完就会。`,
      '不赶进度，也不留作业。看到哪里停下来动手，都来得及。',
      '学员常说：“原来我也可以。”这也是老师最喜欢听到的一句话。',
    ]);
  },
  '/course/about/': (call) => {
    const { about, cover, lessons, title } = courseOf(numberIn(call)).course;
    return introduction('', [
      about,
      `<img src="${cover}" alt="${title}" style="width: 100%; border-radius: 8px">`,
      `<b>您将学到</b><br>${lessons.map(({ title: name }) => name).join('<br>')}`,
      '<b>适合谁</b><br>没有基础也可以。每课一分钟，随时暂停，随时重看。',
      '<b>怎么学</b><br>先完整看一遍，不必动手；第二遍跟着做，遇到不清楚的地方拖动进度条重看；隔几天再做一次，就真的会了。',
      '<b>需要准备什么</b><br>家里现有的工具就够用。课程里提到的材料，都写在每课结尾的画面上，可以截图保存。',
      '<b>有问题问谁</b><br>在 App 的“联系我们”里留言，写上课程名称，老师会在两天内回复。',
      '<b>购买须知</b><br>购买后可以不限次数观看，课程更新不另收费。',
    ]);
  },
};
