// The server's record of a course on sale, with the ways to pay.
import { payType } from '@/components/pay/payType';
import { asItCame, read, readOver, type Told } from '@/utils/shape';

import { videoCourse } from '../course';

/** 1: the plan is sold for a redeem code only. */
const plan = { is_max2: 0 } as const;

export const saleTerms = {
  /**
   * In this order: the text before the price, the text before the agreement's name, the agreement's name, and the key
   * of its page.
   */
  txt1: '',
  txt2: '',
  txt3: '',
  txt4: '',
  payTypeArray: [payType],
} as const;

/** `mainArray`: the plans, which few courses have. */
const courseSale = { ...videoCourse, ...saleTerms, mainArray: [plan] } as const;

export type CourseSale = Told<typeof courseSale>;

/** Fields of the sale, such as its price, replace those of the course. */
export function readSale(answer: unknown): CourseSale {
  const { videoResultData } = read(answer, { videoResultData: [asItCame] });
  return readOver(answer, courseSale, read(videoResultData[0], courseSale));
}

export const needsCode = ({ mainArray }: CourseSale, place: number) =>
  mainArray[place]?.is_max2 === 1;
