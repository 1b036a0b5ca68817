// Saves the product of one form. After a lost answer to a new product, `sendOnce` would send a changed form as a second
// product. So the saver checks whether the first product has arrived, and then changes that one.
import { findListed, recordShows } from '@/app/server/lookUp';
import { addedTo, readKnown, sendNew, sendOnce } from '@/app/server/sendOnce';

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
  /** Whether the new product whose answer was lost has arrived; null if the server can't be asked. */
  private hasArrived: (() => Promise<boolean | null>) | null = null;

  /** "" for a new product. */
  constructor(private number: string) {
    this.isNew = number === '';
  }

  /** The pictures of `form` have to be stored already. Returns false after a failure, which is already reported. */
  async save(form: GoodsForm, record: GoodsRecord) {
    const fields = goodsFields(form, record, this.isNew);
    if (this.hasArrived && (await this.hasArrived()) === null) {
      GOD.fn.msg('lang.system.netinfo_error', 'warning');
      return false;
    }
    const { number } = this;
    const sent = { ...fields, googs_number: number };
    const answer = number
      ? await sendOnce('goods_set', sent, () => isChanged(number, form))
      : await this.release(sent, record);
    return answer !== null;
  }

  private async release(sent: GoodsFields, { shop_type }: GoodsRecord) {
    const find = () =>
      findListed('goods_list', listedUnder(sent, shop_type), merchantGoodsPage, (row) =>
        isSameGoods(sent, row) ? [row.goods_id] : [],
      );
    const known = await readKnown(find());
    // After a lost answer `sendNew` then asks the user to look.
    if (!known) return sendNew('goods_set', sent, async () => null);
    this.hasArrived = async () => {
      const found = await find();
      const [number] = addedTo(known, found ?? []);
      if (number === undefined) return found ? false : null;
      this.number = number;
      this.hasArrived = null;
      return true;
    };
    return sendOnce('goods_set', sent, this.hasArrived);
  }
}

const isChanged = (goods_id: string, form: GoodsForm) =>
  recordShows('goods_show', { goods_id, type: 'release' }, goodsRecord, (now) =>
    isSaved(form, now),
  );
