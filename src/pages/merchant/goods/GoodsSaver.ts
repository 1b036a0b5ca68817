// Saves the product of one form. After a lost answer to a new product, `sendOnce` would send a changed form as a second
// product. So the saver checks whether the first product has arrived, and then changes that one.
import { findListed, recordShows } from '@/app/server/lookUp';
import { addedTo, sendOnce } from '@/app/server/sendOnce';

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
    const hasArrived = await this.watch(form, fields, record);
    if (!hasArrived) {
      GOD.fn.msg('lang.system.netinfo_error', 'warning');
      return false;
    }
    const sent = { ...fields, googs_number: this.number };
    return (await sendOnce('goods_set', sent, hasArrived)) !== null;
  }

  /** Returns a function that checks whether the server has saved the product; null if the server can't be asked now. */
  private async watch(form: GoodsForm, fields: GoodsFields, record: GoodsRecord) {
    if (this.hasArrived && (await this.hasArrived()) === null) return null;
    const { number } = this;
    return number ? () => isChanged(number, form) : this.watchRelease(fields, record);
  }

  private async watchRelease(sent: GoodsFields, { shop_type }: GoodsRecord) {
    const find = () =>
      findListed('goods_list', listedUnder(sent, shop_type), merchantGoodsPage, (row) =>
        isSameGoods(sent, row) ? [row.goods_id] : [],
      );
    const known = await find();
    if (!known) return null;
    this.hasArrived = async () => {
      const found = await find();
      const [number] = addedTo(known, found ?? []);
      if (number === undefined) return found ? false : null;
      this.number = number;
      this.hasArrived = null;
      return true;
    };
    return this.hasArrived;
  }
}

const isChanged = (goods_id: string, form: GoodsForm) =>
  recordShows('goods_show', { goods_id, type: 'release' }, goodsRecord, (now) =>
    isSaved(form, now),
  );
