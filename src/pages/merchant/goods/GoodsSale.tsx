// The second page of the product form: type and prices.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { InputHandle } from '@/components/fields/Input';
import { findFault } from '@/components/form/findFault';
import { ToggleRow } from '@/components/rows/ToggleRow';

import { FormRows } from '../form/cards';
import { FieldLabel } from '../form/FieldLabel';
import type { FormState } from '../form/FormState';
import { TextRow } from '../form/formRows';
import type { GoodsForm, GoodsRecord } from './goodsForm';
import { GoodsTypeRow } from './GoodsTypeRow';

interface Props {
  form: FormState<GoodsForm>;
  record: GoodsRecord;
  isNew: boolean;
}

export class GoodsSale extends Component<Props> {
  private readonly price = createRef<InputHandle>();
  private readonly memberPrice = createRef<InputHandle>();

  /** If the price is missing, the form scrolls to it. */
  isPriced() {
    const isPriced = Number(this.props.form.values.price) > 0;
    return !findFault([[isPriced, '请输入商品零售价格', this.price]]);
  }

  /** Clears the prices, because they were set for the other type. */
  private readonly chooseType = (isPresale: boolean) => {
    this.props.form.choose(this, { isPresale });
    this.price.current?.setValue('');
    this.memberPrice.current?.setValue('');
  };

  private comparePrices(warning: string, isPriceNeeded: boolean) {
    const { values } = this.props.form;
    const [price, memberPrice] = [Number(values.price), Number(values.memberPrice)];
    if (memberPrice > price && (price > 0 || !isPriceNeeded)) GOD.fn.msg(warning, 'warning');
  }

  override render() {
    const { form, record, isNew } = this.props;
    const { values } = form;
    const hint = values.isPresale ? record.timsg_gift : record.msg;
    return (
      <>
        {Boolean(record.is_online_vip) && (
          <FormRows>
            <GoodsTypeRow
              isPresale={values.isPresale}
              isFixed={!isNew}
              onChange={this.chooseType}
            />
          </FormRows>
        )}
        <FormRows>
          <View style={styles.title}>
            <FieldLabel title="商品价格" />
          </View>
          <TextRow
            ref={this.price}
            {...PRICE}
            label="零售价格"
            isRequired
            placeholder="请输入商品零售价格"
            defaultValue={values.price}
            getValue={(price) => form.set({ price })}
            onBlur={() => this.comparePrices('商品零售价格应高于商品会员价格', false)}
          />
          <TextRow
            ref={this.memberPrice}
            {...PRICE}
            label="会员价格"
            placeholder="请输入商品会员价格 "
            defaultValue={values.memberPrice}
            getValue={(memberPrice) => form.set({ memberPrice })}
            onBlur={() => this.comparePrices('商品会员价格应低于商品零售价格', true)}
          />
        </FormRows>
        <ToggleRow
          label="是否上架商品"
          value={values.isListed}
          color="#FF5E48"
          style={styles.toggle}
          onChange={(isListed) => form.choose(this, { isListed })}
        />
        {Boolean(hint) && <Text style={styles.hint}>{hint}</Text>}
      </>
    );
  }
}

const PRICE = {
  type: 'decimal-pad',
  replace: 'money-0',
  maxLength: 15,
  addonSuffix: <Text>元</Text>,
} as const;

const styles = StyleSheet.create({
  title: { paddingTop: space.apart },
  toggle: { paddingHorizontal: space.apart, borderRadius: 12 },
  hint: { paddingHorizontal: space.apart, fontSize: 12, lineHeight: 18, color: tint.faint },
});
