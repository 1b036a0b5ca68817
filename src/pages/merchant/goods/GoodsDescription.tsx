// The first page of the product form: pictures, category and texts.
import { Component, createRef, type RefObject } from 'react';

import type { InputHandle } from '@/components/fields/Input';
import { findFault } from '@/components/form/findFault';
import type { FormPlace } from '@/components/form/FormSpot';
import { SelectList } from '@/components/pickers/SelectList';

import { FormRows } from '../form/cards';
import type { FormState } from '../form/FormState';
import { PictureField, type PictureFieldHandle } from '../form/PictureField';
import { ChoiceRow, TextRow } from '../form/formRows';
import { TextCard } from '../form/TextCard';
import { type IndustryEntry, industryName } from '../shopProfile';
import type { GoodsForm } from './goodsForm';

interface Props {
  form: FormState<GoodsForm>;
  categories: readonly IndustryEntry[];
}

type PicturesRef = RefObject<PictureFieldHandle | null>;

export class GoodsDescription extends Component<Props> {
  private readonly pictures: PicturesRef = createRef();
  private readonly category = createRef<FormPlace>();
  private readonly name = createRef<InputHandle>();
  private readonly content = createRef<InputHandle>();
  private readonly details: PicturesRef = createRef();

  /** If something is missing, the form scrolls to it. */
  isComplete() {
    const { values } = this.props.form;
    return !findFault([
      [values.pictures.length > 0, '请至少上传一张商品图片', this.pictures],
      [values.category !== '', '请选择商品分类', this.category],
      [values.name.trim() !== '', '请输入商品名称', this.name],
      [values.content.trim() !== '', '请输入商品介绍', this.content],
      [values.details.length > 0, '请至少上传一张商品详情图', this.details],
    ]);
  }

  /** Uploads the pictures that are not stored yet. Returns null after a failure, which is already reported. */
  async store() {
    const pictures = await storeAll(this.pictures, '商品主图上传失败，请重试');
    const details = pictures && (await storeAll(this.details, '商品详情图上传失败，请重试'));
    return details && { pictures, details };
  }

  private readonly selectCategory = () =>
    SelectList.open({
      data: this.props.categories,
      left: 'name',
      title: '请选择商品分类',
      success: (_name, { code }) => this.props.form.choose(this, { category: code }),
    });

  override render() {
    const { form, categories } = this.props;
    const { values } = form;
    return (
      <>
        <PictureField
          ref={this.pictures}
          title="商品图片"
          note="（1-9张，第一张为封面）"
          isRequired
          pictures={values.pictures}
          onChange={(pictures) => form.set({ pictures })}
        />
        <FormRows>
          <ChoiceRow
            ref={this.category}
            label="商品分类"
            isRequired
            value={industryName(categories, values.category)}
            placeholder={values.category === '' ? '选择商品分类' : ''}
            onPress={this.selectCategory}
          />
          <TextRow
            ref={this.name}
            label="商品名称"
            isRequired
            placeholder="请输入商品名称"
            defaultValue={values.name}
            getValue={(name) => form.set({ name })}
          />
        </FormRows>
        <TextCard
          ref={this.content}
          title="商品介绍"
          isRequired
          placeholder="请输入商品介绍"
          text={values.content}
          onChange={(content) => form.set({ content })}
        />
        <PictureField
          ref={this.details}
          title="商品详情图"
          note="（1-9张）"
          isRequired
          pictures={values.details}
          onChange={(details) => form.set({ details })}
        />
      </>
    );
  }
}

async function storeAll({ current: field }: PicturesRef, warning: string) {
  const stored = await field!.store();
  if (stored) return stored;
  field!.focus();
  GOD.fn.msg(warning, 'warning');
  return null;
}
