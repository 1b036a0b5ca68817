// Saves a goods. To `sendOnce` a new one is another one when it was changed after its answer got lost, or is sent much
// later, and both would be released: here whatever is saved then goes to the one that has arrived.
import { ask } from '@/app/server/ask';
import { isListed, sendOnce } from '@/app/server/sendOnce';

import {
  type GoodsFields,
  goodsFields,
  type GoodsForm,
  type GoodsRecord,
  goodsRecord,
  isSameGoods,
  isSaved,
  listedUnder,
} from './goodsForm';
import { merchantGoodsPage } from './merchantGoods';

export class GoodsSaver {
  private readonly isNew: boolean;
  /** What was sent as a new goods, and never answered. */
  private lost: GoodsFields | null = null;

  /** "" for a new goods. */
  constructor(private number: string) {
    this.isNew = number === '';
  }

  /** With the pictures as they are stored. False: the user knows why. */
  async save(form: GoodsForm, record: GoodsRecord) {
    const fields = goodsFields(form, record, this.isNew);
    if (this.lost && (await this.isReleased(this.lost, record)) === null) {
      GOD.fn.msg('lang.system.netinfo_error', 'warning');
      return false;
    }
    const { number } = this;
    const answer = await sendOnce('goods_set', { ...fields, googs_number: number }, undefined, {
      tellsSuccess: true,
      hasArrived: () => (number ? isChanged(number, form) : this.isReleased(fields, record)),
    });
    return answer !== null;
  }

  private isReleased(sent: GoodsFields, { shop_type }: GoodsRecord) {
    this.lost = sent;
    return isListed('goods_list', listedUnder(sent, shop_type), merchantGoodsPage, (row) => {
      if (!isSameGoods(sent, row)) return false;
      this.number = row.goods_id;
      this.lost = null;
      return true;
    });
  }
}

async function isChanged(goods_id: string, form: GoodsForm) {
  const quiet = { loading: false, refusal: null };
  const now = await ask('goods_show', { goods_id, type: 'release' }, goodsRecord, quiet);
  return now ? isSaved(form, now) : null;
}
