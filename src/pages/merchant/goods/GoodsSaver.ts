// Saves the goods of one form. If the answer to a new goods was lost and the merchant changes the form before he saves again,
// `sendOnce` would take it for a second goods. So the saver looks for the first one, and changes it if it has arrived.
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
  /** Whether the new goods whose answer was lost has arrived; null if the server can't be asked. */
  private hasArrived: (() => Promise<boolean | null>) | null = null;

  /** "" for a new goods. */
  constructor(private number: string) {
    this.isNew = number === '';
  }

  /** `form` has the pictures as they are stored. Returns false if nothing is saved; the user has been told why. */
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

  /** What shows later whether the server has saved the goods; null if the server can't be asked now. */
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
