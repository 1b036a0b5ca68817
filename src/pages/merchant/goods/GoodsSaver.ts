// Saves a goods. A new one whose answer was lost is looked for in the list, or the next press would release it again.
import { ask } from '@/app/server/ask';

import { type GoodsFields, isSameGoods, listedUnder } from './goodsForm';
import { merchantGoods } from './merchantGoods';

export class GoodsSaver {
  /** What was sent as a new goods, and never answered. */
  private lost: GoodsFields | null = null;

  /** "" for a new goods. */
  constructor(private number: string) {}

  /** False: the user knows why. */
  async save(fields: GoodsFields, shopType: string): Promise<boolean> {
    if (this.lost && !(await this.findLost(this.lost, shopType))) return false;
    let isUnanswered = false;
    const unanswered = () => {
      isUnanswered = true;
    };
    const answer = await ask(
      'goods_set',
      { ...fields, googs_number: this.number },
      {},
      { tellsSuccess: true, unanswered },
    );
    if (answer || !isUnanswered || this.number !== '') return answer !== null;
    this.lost = fields;
    return (await this.findLost(fields, shopType)) && this.number !== '';
  }

  /**
   * Once the list has answered, it is known whether there is anything to change instead of a goods to release. What is
   * not there yet may still come: a slow server goes on when nobody waits any more.
   */
  private async findLost(lost: GoodsFields, shopType: string) {
    const answer = await ask(
      'goods_list',
      { nowpage: 1, pagesize: 20, ...listedUnder(lost, shopType) },
      { goodsArray: [merchantGoods] },
    );
    if (!answer) return false;
    const found = answer.goodsArray.find((row) => isSameGoods(lost, row));
    if (found) {
      this.number = found.goods_id;
      this.lost = null;
    }
    return true;
  }
}
