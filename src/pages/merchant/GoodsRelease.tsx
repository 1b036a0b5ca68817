// A new goods, or a change to one: first what it is, then what it costs.
import { Component, createRef, type ReactNode, type RefObject } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import {
  type BeforeRemoveEvent,
  leavePage,
  type ScreenHooks,
  type ScreenProps,
} from '@/app/screen';
import { ask } from '@/app/server/ask';
import { oneAtATime } from '@/app/session/oneAtATime';
import { findFault } from '@/components/form/findFault';
import { FormScroll } from '@/components/form/FormScroll';
import type { FormPlace } from '@/components/form/FormSpot';
import type { InputHandle } from '@/components/fields/Input';
import { SelectList } from '@/components/pickers/SelectList';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { Confirm } from '@/components/popup/Confirm';
import { MainButton } from '@/components/screen/MainButton';
import { ToggleRow } from '@/components/screen/ToggleRow';
import { TabPage } from '@/components/tabs/TabPage';
import { keyboard } from '@/platform/keyboard/keyboard';
import { overlay } from '@/platform/overlay/layers';
import { read } from '@/utils/shape';

import { FormRows } from './form/cards';
import { FieldLabel } from './form/FieldLabel';
import { FormGap } from './form/FormGap';
import { leaveForm } from './form/leaveForm';
import { PictureField, type PictureFieldHandle } from './form/PictureField';
import { ChoiceRow, TextRow } from './form/rows';
import { TextCard } from './form/TextCard';
import {
  BLANK,
  formOf,
  goodsFields,
  type GoodsForm,
  type GoodsRecord,
  goodsRecord,
} from './goods/goodsForm';
import { GoodsSaver } from './goods/GoodsSaver';
import { GoodsTypeRow } from './goods/GoodsTypeRow';
import { industryName } from './shopProfile';

interface State {
  /** Null until it has been loaded. */
  record: GoodsRecord | null;
  /** But for what the user is typing. */
  form: GoodsForm;
  page: number;
  /** How often the goods has come: its values take the place of all others. */
  fillings: number;
}

const [DESCRIPTION, SALE] = [0, 1];

export default class GoodsRelease extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly SAFE_VIEW = tint.white;

  override state: State = { record: null, form: BLANK, page: DESCRIPTION, fillings: 0 };

  private readonly number = read(this.props.route.params, { number: '' }).number;
  private readonly isNew = this.number === '';
  private readonly saver = new GoodsSaver(this.number);
  private start = BLANK;
  private typed: Partial<GoodsForm> = {};

  private readonly fields = {
    pictures: createRef<PictureFieldHandle>(),
    category: createRef<FormPlace>(),
    name: createRef<InputHandle>(),
    content: createRef<InputHandle>(),
    details: createRef<PictureFieldHandle>(),
    price: createRef<InputHandle>(),
    memberPrice: createRef<InputHandle>(),
  };

  private get form(): GoodsForm {
    return { ...this.state.form, ...this.typed };
  }

  onListenerBeforeRemove(event: BeforeRemoveEvent) {
    leaveForm(event, this.props.navigation, this.form, this.start);
  }

  onListenerBackHandler() {
    this.goBack();
    return true;
  }

  /** Nobody types into a form that is about to be filled anew. */
  private readonly getData = async () => {
    const asked = { goods_id: this.number, type: 'release' };
    const isChange = this.state.record !== null;
    const record = await ask('goods_show', asked, goodsRecord, { owner: this, isChange });
    if (!record) return;
    this.setState({ record });
    if (this.isNew) {
      if (record.is_shop_start_ok !== 1) this.offerApplication(record.is_shop_start_txt);
      return;
    }
    this.start = formOf(record);
    this.typed = {};
    this.setState(({ fillings }) => ({ form: this.start, fillings: fillings + 1 }));
  };

  private offerApplication(text: string) {
    const { navigation } = this.props;
    // The answer may come after the user has left.
    if (!navigation.isFocused()) return;
    const apply = () => navigation.replace('MerchantApplication');
    Confirm.open(
      text || '请先申请成为商户',
      [
        { text: '取消', onPress: () => this.leave() },
        { text: '申请商户', color: '#FF6049', onPress: apply },
      ],
      { onCloseRequest() {} },
    );
  }

  private readonly reload = () => Confirm.open('重新加载？', () => void this.getData());

  private showPage(page: number) {
    if (page === this.state.page) return;
    keyboard.dismiss();
    overlay.holdSecondTap();
    this.setState({ page });
  }

  private readonly goBack = () => {
    if (this.state.page === SALE) this.showPage(DESCRIPTION);
    else leavePage(this.props.navigation);
  };

  /** There is nothing left to save. */
  private leave() {
    this.start = this.form;
    leavePage(this.props.navigation);
  }

  private readonly change = (change: Partial<GoodsForm>) =>
    this.setState(({ form }) => ({ form: { ...form, ...change } }));

  private readonly type =
    <Name extends keyof GoodsForm>(name: Name) =>
    (value: GoodsForm[Name]) => {
      this.typed = { ...this.typed, [name]: value };
    };

  private readonly selectIndustry = ({ goodsHangyeArray }: GoodsRecord) =>
    SelectList.open({
      data: goodsHangyeArray,
      left: 'name',
      title: '请选择商品分类',
      success: (_name, { code }) => this.change({ category: code }),
    });

  /** The prices of the one say nothing of the other. */
  private readonly chooseType = (isPresale: boolean) => {
    this.change({ isPresale });
    this.fields.price.current?.setValue('');
    this.fields.memberPrice.current?.setValue('');
  };

  private readonly comparePrices = (warning: string, isPriceNeeded: boolean) => {
    const [price, memberPrice] = [Number(this.form.price), Number(this.form.memberPrice)];
    if (memberPrice > price && (price > 0 || !isPriceNeeded)) GOD.fn.msg(warning, 'warning');
  };

  private isDescribed() {
    const { form, fields } = this;
    const hasFault = findFault([
      [form.pictures.length > 0, '请至少上传一张商品图片', fields.pictures],
      [form.category !== '', '请选择商品分类', fields.category],
      [form.name.trim() !== '', '请输入商品名称', fields.name],
      [form.content.trim() !== '', '请输入商品介绍', fields.content],
      [form.details.length > 0, '请至少上传一张商品详情图', fields.details],
    ]);
    if (hasFault) this.showPage(DESCRIPTION);
    return !hasFault;
  }

  private readonly onNext = () => {
    if (this.isDescribed()) this.showPage(SALE);
  };

  private readonly onSubmit = () => {
    if (!this.isDescribed()) return;
    const isPriced = Number(this.form.price) > 0;
    if (findFault([[isPriced, '请输入商品零售价格', this.fields.price]])) return;
    Confirm.open(this.isNew ? '确定要发布商品？' : '确定要编辑商品？', () => this.onConfirm());
  };

  private readonly onConfirm = oneAtATime(async () => {
    const wait = GOD.fn.loading.wait();
    const isSaved = await this.deliver().finally(wait.end);
    if (isSaved) this.leave();
  });

  /** The next try sends only the pictures that are still missing. */
  private async deliver() {
    const { form, fields } = this;
    const record = this.state.record!;
    const pictures = await this.store(fields.pictures, '商品主图上传失败，请重试');
    const details = pictures && (await this.store(fields.details, '商品详情图上传失败，请重试'));
    if (!details) return false;
    const stored = { ...form, pictures, details };
    return this.saver.save(goodsFields(stored, record, this.isNew), record.shop_type);
  }

  private async store({ current: field }: RefObject<PictureFieldHandle | null>, warning: string) {
    const stored = await field!.store();
    if (stored) return stored;
    this.showPage(DESCRIPTION);
    field!.focus();
    GOD.fn.msg(warning, 'warning');
    return null;
  }

  private drawPage(page: number, button: string, onPress: () => void, children: ReactNode) {
    return (
      <TabPage offset={page - this.state.page}>
        <FormScroll
          onSubmit={onPress}
          footer={
            <View style={styles.footer}>
              <MainButton title={button} onPress={onPress} />
            </View>
          }
        >
          <View key={this.state.fillings} style={styles.cards}>
            {children}
          </View>
        </FormScroll>
      </TabPage>
    );
  }

  private drawDescription(record: GoodsRecord) {
    const { fields, type } = this;
    const { form } = this.state;
    return (
      <>
        <PictureField
          ref={fields.pictures}
          title="商品图片"
          note="（1-9张，第一张为封面）"
          isRequired
          pictures={form.pictures}
          onChange={type('pictures')}
        />
        <FormRows>
          <ChoiceRow
            ref={fields.category}
            label="商品分类"
            isRequired
            value={industryName(record.goodsHangyeArray, form.category)}
            placeholder={form.category === '' ? '选择商品分类' : ''}
            onPress={() => this.selectIndustry(record)}
          />
          <TextRow
            ref={fields.name}
            label="商品名称"
            isRequired
            placeholder="请输入商品名称"
            defaultValue={form.name}
            getValue={type('name')}
          />
        </FormRows>
        <TextCard
          ref={fields.content}
          title="商品介绍"
          isRequired
          placeholder="请输入商品介绍"
          text={form.content}
          onChange={type('content')}
        />
        <PictureField
          ref={fields.details}
          title="商品详情图"
          note="（1-9张）"
          isRequired
          pictures={form.details}
          onChange={type('details')}
        />
      </>
    );
  }

  private drawSale(record: GoodsRecord) {
    const { fields, type } = this;
    const { form } = this.state;
    const hint = form.isPresale ? record.timsg_gift : record.msg;
    return (
      <>
        {Boolean(record.is_online_vip) && (
          <FormRows>
            <GoodsTypeRow
              isPresale={form.isPresale}
              isFixed={!this.isNew}
              onChange={this.chooseType}
            />
          </FormRows>
        )}
        <FormRows>
          <View style={styles.title}>
            <FieldLabel title="商品价格" />
          </View>
          <TextRow
            ref={fields.price}
            {...PRICE}
            label="零售价格"
            isRequired
            placeholder="请输入商品零售价格"
            defaultValue={form.price}
            getValue={type('price')}
            onBlur={() => this.comparePrices('商品零售价格应高于商品会员价格', false)}
          />
          <TextRow
            ref={fields.memberPrice}
            {...PRICE}
            label="会员价格"
            placeholder="请输入商品会员价格 "
            defaultValue={form.memberPrice}
            getValue={type('memberPrice')}
            onBlur={() => this.comparePrices('商品会员价格应低于商品零售价格', true)}
          />
        </FormRows>
        <ToggleRow
          label="是否上架商品"
          value={form.isListed}
          color="#FF5E48"
          style={styles.toggle}
          onChange={(isListed) => this.change({ isListed })}
        />
        {Boolean(hint) && <Text style={styles.hint}>{hint}</Text>}
      </>
    );
  }

  override render() {
    const { record } = this.state;
    const title = this.isNew ? '发布商品' : '编辑商品';
    if (!record)
      return <FormGap title={title} navigation={this.props.navigation} load={this.getData} />;
    return (
      <View style={styles.page}>
        <HeaderBar
          centerTitle={title}
          leftOnPress={this.goBack}
          rightBar={<Icon name="icon-refresh1" size={18} color="#666" />}
          rightLabel="重新加载"
          rightOnPress={this.reload}
        />
        <View style={styles.pages}>
          {this.drawPage(DESCRIPTION, '下一步', this.onNext, this.drawDescription(record))}
          {this.drawPage(SALE, '确认发布', this.onSubmit, this.drawSale(record))}
        </View>
      </View>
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
  page: { flex: 1, backgroundColor: tint.panel },
  pages: { flex: 1, overflow: 'hidden' },
  cards: { gap: space.apart, padding: space.apart },
  title: { paddingTop: space.apart },
  toggle: { paddingHorizontal: space.apart, borderRadius: 12 },
  hint: { paddingHorizontal: space.apart, fontSize: 12, lineHeight: 18, color: tint.faint },
  footer: { padding: space.apart, backgroundColor: tint.white },
});
