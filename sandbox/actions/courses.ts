// The course shop: its list, buying a course, and the user's orders.
import type { coursePage } from '../../src/pages/video/course';
import type { videoShop } from '../../src/pages/video/list/shop';
import type { videoOrder, videoOrderPage } from '../../src/pages/video/VideoBuyRecord';
import { type Actions, page, Refusal, type Sent } from '../server/protocol';
import { timeText } from '../world/clock';
import { courseOf, courseRecord, courses, hasBought, hotCourses } from '../world/courses';
import { type Order, ordersOf } from '../world/orders';
import { buy, payTypeNameOf } from '../world/payments';
import { picture } from '../world/pictures';

const NEWEST = '2';

/** The course that the banner opens, the motif and the text. */
const BANNERS = [
  ['V1006', 'cake', '烘焙零失败'],
  ['V1001', 'cup', '在家喝好咖啡'],
  ['V1004', 'camera', '手机拍大片'],
  ['V1007', 'shoe', '跑步不伤膝'],
] as const;

const orderRow = (order: Order): Sent<typeof videoOrder> => {
  const { course } = courseOf(order.fields.video_number ?? '');
  const isPaid = order.state === 'delivered';
  return {
    number: course.number,
    banner: course.cover,
    title: course.title,
    order_number: order.number,
    time: timeText(order.time),
    pay_money: order.payType === 'card' ? '0.00' : order.price,
    pay_type_show: payTypeNameOf(order),
    pay_state_show: isPaid ? '已支付' : '待支付',
    state: isPaid ? 2 : 1,
  };
};

export const actions: Actions = {
  video_index(call): Sent<typeof videoShop & typeof coursePage> {
    const word = call.field('word').trim();
    const shown = (call.field('type') === NEWEST ? courses : hotCourses()).filter((course) =>
      [course.title, course.teacher, course.about].some((text) => text.includes(word)),
    );
    return {
      bannerArray: BANNERS.map(([number, motif, words]) => ({
        // Indented, since narrow phones cut off the edge of the banner.
        banner_img: picture('banner', motif, { text: `\u3000${words}` }),
        number,
      })),
      videoResultData: page(shown, call).map(({ number }) => courseRecord(call.user, number)),
    };
  },

  video_pay(call) {
    const { course } = courseOf(call.field('video_number'));
    const check = () => {
      if (hasBought(call.user, course)) throw new Refusal('您已购买该课程，可直接观看');
    };
    return buy(call, { title: course.title, price: course.price, check });
  },

  my_video_list: (call): Sent<typeof videoOrderPage> => ({
    videoOrderResultData: page(
      ordersOf(call.user, 'video_pay').filter(({ state }) => state !== 'refused'),
      call,
    ).map(orderRow),
  }),
};
