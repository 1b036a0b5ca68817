// The video courses, their lessons, and who has bought and liked them.
import type { videoCourse } from '../../src/pages/video/course';
import { Refusal, type Sent } from '../server/protocol';
import { getOrCreate, worldPart } from '../server/world';
import { ordersOf } from './orders';
import { picture } from './pictures';
import type { User } from './users';

export interface Lesson {
  number: string;
  title: string;
  /** Can be watched completely without buying the course. */
  isFree: boolean;
}

export interface Course {
  number: string;
  title: string;
  teacher: string;
  about: string;
  price: string;
  oldPrice: string;
  cover: string;
  watchers: number;
  likes: number;
  lessons: readonly Lesson[];
}

/** Title, teacher, price, old price, motif of the cover and description; then the lessons. */
const COURSES = `
手冲咖啡从零开始/陈嘉豪/39.00/99.00/cup/从选豆到注水，在家冲出一杯干净的咖啡。/认识豆子/研磨度怎么调/第一次注水/三段式手冲/常见问题
一小时学会花束/许文静/29.90/69.00/plant/三种配色，两种包法，送人自留都好看。/选花与醒花/螺旋打法/包装与系带
给孩子讲睡前故事/周雅婷/19.90/59.00/bear/声音不好听也没关系，节奏对了就好。/挑一本书/停顿与悄悄话/让孩子接着讲/二十个备用故事
手机拍出好照片/唐磊/49.00/129.00/camera/不换手机，换一种看光的方法。/光从哪里来/把线拉直/拍人先拍眼神/晚上怎么拍/三步修图/做一本小相册
水彩日记入门/冯建国/69.00/159.00/painting/每天一小格，画下吃过的早餐。/工具只要三样/第一层水/叠色不脏/画一只橙子
新手烘焙十二课/马晓燕/88.00/199.00/cake/十二款不会失败的点心，附配料表。/称量比手艺重要/戚风不塌/海盐卷/芝士蛋糕/曲奇/吐司/司康/泡芙/栗子奶油/生日蛋糕/节日礼盒/烤箱的脾气
跑步不伤膝盖/郑伟/25.00/49.00/shoe/先会走，再会跑。/热身八分钟/步频与步幅/第一个五公里
旧衣改造小课堂/萧雨晴/35.00/79.00/shirt/一把剪刀，一台缝纫机，旧衬衫变新包。/拆线的顺序/改成抱枕套/改成托特包
阳台种菜指南/彭秀兰/29.00/68.00/fruit/一平方米，一年四季都有绿叶菜。/土和盆/春天种什么/虫子来了怎么办/收种子
读懂一块手表/孙浩然/59.00/139.00/watch/机芯、走时与保养，买前先听修表人说。/机械与石英/走时不准/日常保养
耳机怎么选/高翔/15.00/39.00/headphones/听感没有玄学，只有适合。/入耳与头戴/降噪的代价/听一首歌来判断
写好一封信/胡静/22.00/45.00/notebook/写给朋友、老师和十年后的自己。/开头第一句/说一件小事/怎么收尾
把茶泡好/宋雨桐/45.00/99.00/teapot/六大茶类，一把壶，一杯水。/水温与时间/绿茶/乌龙/老白茶
一人食晚餐/何丽华/32.00/79.00/bowl/二十分钟，一荤一素，碗少好洗。/备菜一次管三天/番茄牛腩/清炒时蔬/汤泡饭
收纳从书架开始/小熊书店/18.00/36.00/book/先清空，再分类，最后才买盒子。/清空一层/按用处分类/留白
灯光改变房间/韩冰/56.00/120.00/lamp/不动硬装，换三盏灯。/关掉顶灯/阅读角/暖光的温度
修好家里的小东西/梁永福/28.00/66.00/chair/松动的椅子、关不严的门，自己来。/工具箱里放什么/椅子不晃/门轴加油/水龙头滴水
给长辈教手机/曹阳/9.90/29.00/phone/一次只教一件事，写在纸上。/字放大/视频通话/防骗三句话
`;

const FIRST_NUMBER = 1001;

/** The newest course is the first. */
export const courses: readonly Course[] = COURSES.trim()
  .split('\n')
  .map((line, index) => {
    const [title = '', teacher = '', price = '', oldPrice = '', motif = '', about = '', ...names] =
      line.split('/');
    const number = `V${FIRST_NUMBER + index}`;
    return {
      number,
      title,
      teacher,
      about,
      price,
      oldPrice,
      cover: picture('banner', motif),
      watchers: 86 + ((index * 617) % 4200),
      likes: 9 + ((index * 131) % 620),
      lessons: names.map((name, place) => ({
        number: `${number}-${place + 1}`,
        title: name,
        isFree: place === 0,
      })),
    };
  });

export const hotCourses = () => [...courses].sort((one, other) => other.watchers - one.watchers);

/** `number` belongs to a course or to one of its lessons. */
export function courseOf(number: string) {
  const course = courses.find((each) => each.number === number.split('-')[0]);
  const lesson = course?.lessons.find((each) => each.number === number);
  if (!course || (number.includes('-') && !lesson)) throw new Refusal('课程不存在');
  return { course, lesson };
}

export const hasBought = (user: User, { number }: Course) =>
  ordersOf(user, 'video_pay').some(
    ({ state, fields }) => state === 'delivered' && fields.video_number === number,
  );

const likes = worldPart(() => new Map<string, Set<string>>());

/** Ids of the users who like a course. */
const fansOf = ({ number }: Course) => getOrCreate(likes(), number, () => new Set());

export function toggleLike(user: User, course: Course) {
  const fans = fansOf(course);
  if (!fans.delete(user.id)) fans.add(user.id);
}

/** "05:00". Each lesson has a video of one minute. */
export const lengthOf = (lessonCount: number) => `${String(lessonCount).padStart(2, '0')}:00`;

export const canSeeWhole = (user: User, course: Course, lesson?: Lesson) =>
  hasBought(user, course) || lesson?.isFree === true;

/**
 * A course or a lesson as the app reads it, with the address of the whole video or of the trial. Likes and purchases
 * always belong to the course.
 */
export function courseRecord(user: User, number: string): Sent<typeof videoCourse> {
  const { course, lesson } = courseOf(number);
  const fans = fansOf(course);
  const part = canSeeWhole(user, course, lesson) ? 'whole' : 'trial';
  return {
    number: course.number,
    title: lesson?.title ?? course.title,
    banner: course.cover,
    content: course.about,
    hits: course.watchers,
    like: course.likes + fans.size,
    is_like: fans.has(user.id) ? 1 : 0,
    is_buy: hasBought(user, course) ? 1 : 0,
    price: course.price,
    price_show: course.oldPrice,
    teacher: course.teacher,
    time_length: lengthOf(course.lessons.length),
    public_url: `/video/${part}/${number}.mp4`,
    video_teacher_url: `/course/teacher/${course.number}`,
    video_about_url: `/course/about/${course.number}`,
  };
}
