// What the server says of a course where it is sold, and how the buyer pays.
import { payType } from '@/components/pay/payType';
import { asItCame, read, readOver, type Told } from '@/utils/shape';

import { videoCourse } from '../course';

/** 1: this one is had for a code only. */
const plan = { is_max2: 0 } as const;

export const saleTerms = {
  /** Before the price; before the name of the agreement; that name, and its page. */
  txt1: '',
  txt2: '',
  txt3: '',
  txt4: '',
  payTypeArray: [payType],
} as const;

/** Few courses have plans. */
const courseSale = { ...videoCourse, ...saleTerms, mainArray: [plan] } as const;

export type CourseSale = Told<typeof courseSale>;

/** What the sale says goes before what the course says of itself: its price, say. */
export function readSale(told: unknown): CourseSale {
  const { videoResultData } = read(told, { videoResultData: [asItCame] });
  return readOver(told, courseSale, read(videoResultData[0], courseSale));
}

export const needsCode = ({ mainArray }: CourseSale, place: number) =>
  mainArray[place]?.is_max2 === 1;
