// Saves a goods. A new one whose answer was lost is looked for in the list, or the next press would release it again. It
// may have been changed meanwhile: then it is changed where it has arrived.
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
    if (this.lost && (await this.findLost(this.lost, shopType)) === null) return tellUnknown();
    const isNew = this.number === '';
    let isAnswered = true;
    const unanswered = () => {
      isAnswered = false;
    };
    const sent = { ...fields, googs_number: this.number };
    const told = { tellsSuccess: true, failure: null, unanswered };
    const answer = await ask('goods_set', sent, {}, told);
    if (isAnswered) return answer !== null;
    if (!isNew) return tellUnknown();
    this.lost = fields;
    if (!(await this.findLost(fields, shopType))) return tellUnknown();
    GOD.fn.msg('lang.system.done', 'success');
    return true;
  }

  /**
   * Whether there is anything to change instead of a goods to release; null when that can't be told. What is not there yet
   * may still come: a slow server goes on when nobody waits any more.
   */
  private async findLost(lost: GoodsFields, shopType: string) {
    const answer = await ask(
      'goods_list',
      { nowpage: 1, pagesize: 20, ...listedUnder(lost, shopType) },
      { goodsArray: [merchantGoods] },
      { refusal: null },
    );
    if (!answer) return null;
    const found = answer.goodsArray.find((row) => isSameGoods(lost, row));
    if (!found) return false;
    this.number = found.goods_id;
    this.lost = null;
    return true;
  }
}

function tellUnknown() {
  GOD.fn.msg('lang.system.netinfo_error', 'warning');
  return false;
}
