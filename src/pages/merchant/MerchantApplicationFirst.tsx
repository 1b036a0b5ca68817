// The first step to a shop of one's own: what the shop is, and where.
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { BeforeRemoveEvent, ScreenHooks, ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { findFault } from '@/components/form/findFault';
import { FormField } from '@/components/form/FormField';
import { FormScroll } from '@/components/form/FormScroll';
import { type FormPlace, FormSpot } from '@/components/form/FormSpot';
import type { InputHandle } from '@/components/form/Input';
import { PickRow } from '@/components/form/PickRow';
import { HeaderBar } from '@/components/header/HeaderBar';
import { MapPicker } from '@/components/map/MapPicker';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { MainButton } from '@/components/screen/MainButton';
import { LicencePicture } from '@/components/shop/LicencePicture';
import { read, type Told } from '@/utils/shape';
import { oneAtATime } from '@/utils/timing';

import { FieldLabel, FIXED_NOTE, SideLabel } from './profile/FieldLabel';
import { FormCard, FormRows } from './profile/FormCard';
import { HoursRow } from './profile/HoursRow';
import { IndustryRow, pickIndustry } from './profile/IndustryRow';
import { Introduction } from './profile/Introduction';
import { leaveForm } from './profile/leaveForm';
import { ShopPhotos, type ShopPhotosHandle } from './profile/ShopPhotos';
import { SideField } from './profile/SideField';
import { uploadPicture } from './profile/uploadPicture';
import {
  type ApplicationForm,
  applicationForm,
  industries,
  percentageBounds,
  photosOf,
  type ShopKind,
  shopProfile,
  titleOf,
} from './shopProfile';
import { APPLICATION_STEPS, StepStrip } from './StepStrip';

/** What there is to choose from. */
const offer = { ...industries, ...percentageBounds } as const;

interface State {
  /** But for what the user is typing. */
  form: ApplicationForm;
  /** The licence as it lies on the phone, once another one has been picked. */
  licence: string;
  offer: Told<typeof offer> | null;
  isFailed: boolean;
  /** How often an earlier application has come: its values take the place of all others. */
  fillings: number;
}

const BLANK = read({ shop_open_time: '8:00', shop_end_time: '22:00' }, applicationForm);
const NEXT = '下一步';
const ADDRESS = '详细地址（如街道、小区、镇、村）';

export default class MerchantApplicationFirst
  extends Component<ScreenProps, State>
  implements ScreenHooks
{
  static readonly SAFE_VIEW = tint.white;

  override state: State = {
    form: BLANK,
    licence: '',
    offer: null,
    isFailed: false,
    fillings: 0,
  };

  private readonly params = read(this.props.route.params, { applyType: 1, edit: false });
  private readonly isOnline = this.params.applyType === 1;
  private readonly kind: ShopKind = this.isOnline ? 'shop' : 'store';
  private start = BLANK;
  private typed: Partial<ApplicationForm> = {};

  private readonly fields = {
    name: createRef<InputHandle>(),
    industry: createRef<FormPlace>(),
    licence: createRef<FormPlace>(),
    hours: createRef<FormPlace>(),
    phone: createRef<InputHandle>(),
    region: createRef<FormPlace>(),
    address: createRef<InputHandle>(),
    introduction: createRef<InputHandle>(),
  };
  private readonly photos = createRef<ShopPhotosHandle>();

  private get form(): ApplicationForm {
    return { ...this.state.form, ...this.typed };
  }

  override componentDidMount() {
    void this.getData(true);
  }

  onListenerBeforeRemove(event: BeforeRemoveEvent) {
    leaveForm(event, this.props.navigation, this.form, this.start);
  }

  private readonly getData = async (loading = false) => {
    const answer = await ask(
      'shop_set_init',
      { shop_type: this.kind },
      { ...shopProfile, ...offer },
      { owner: this, loading },
    );
    if (!answer) {
      this.setState({ isFailed: true });
      return null;
    }
    const offered = read(answer, offer);
    this.setState({ offer: offered });
    if (this.params.edit) {
      const earlier = { ...answer, hangye: answer.shop_hangye, shop_img: photosOf(answer) };
      const form = read(earlier, applicationForm);
      this.start = form;
      this.typed = {};
      this.setState(({ fillings }) => ({ form, licence: '', fillings: fillings + 1 }));
    }
    return offered;
  };

  private readonly change = (change: Partial<ApplicationForm>) =>
    this.setState(({ form }) => ({ form: { ...form, ...change } }));

  private readonly type = (name: keyof ApplicationForm) => (text: string) => {
    this.typed = { ...this.typed, [name]: text };
  };

  private readonly selectIndustry = async () => {
    // Nobody gets past this field without the list.
    const offered = this.state.offer ?? (await this.getData(true));
    if (offered) pickIndustry(offered.resultData, (hangye) => this.change({ hangye }));
  };

  private readonly openUpload = () =>
    uploadPicture((path, local) => {
      this.change({ shop_card: path });
      this.setState({ licence: local });
    });

  private readonly setMapLocation = () => {
    const { form, fields } = this;
    MapPicker.open({
      province: form.shop_map1,
      city: form.shop_map2,
      district: form.shop_map3,
      address: form.shop_address,
      locationLevel: 2,
      success: ({ item }) => {
        this.change({
          shop_map1: item.province,
          shop_map2: item.city,
          shop_map3: item.district,
          shop_map_longitude: String(item.location.lng || ''),
          shop_map_latitude: String(item.location.lat || ''),
        });
        fields.address.current?.setValue(item.address + item.name);
      },
    });
  };

  private readonly onSubmit = oneAtATime(async () => {
    const { form, fields, isOnline } = this;
    const { navigation } = this.props;
    const hasFault = findFault([
      [form.shop_name !== '', '请输入店铺名称', fields.name],
      [form.hangye !== '', '请选择主营类型', fields.industry],
      [form.shop_card !== '', '请上传营业执照', fields.licence],
      [isOnline || form.shop_open_time !== '', '请选择营业开始时间', fields.hours],
      [isOnline || form.shop_end_time !== '', '请选择营业结束时间', fields.hours],
      [form.shop_phone !== '', '请输入联系电话', fields.phone],
      [form.shop_map1 !== '' && form.shop_map2 !== '', '请选择商铺所在地区', fields.region],
      [form.shop_address !== '', '请输入店铺详细地址', fields.address],
      [form.shop_content !== '', '请输入店铺业务说明或介绍', fields.introduction],
    ]);
    if (hasFault) return;
    const photos = isOnline ? [] : await this.photos.current!.store();
    // The second of two quick presses may meet a page that is covered already.
    if (!photos || !navigation.isFocused()) return;
    navigation.navigate('MerchantApplicationSecond', {
      applyType: isOnline ? 1 : 2,
      info: {
        ...form,
        shop_type: this.kind,
        shop_img: photos,
        ...read(this.state.offer, percentageBounds),
      },
    });
  });

  private drawForm() {
    const { fields, isOnline, type } = this;
    const { form, licence, offer: offered, fillings } = this.state;
    const region = [form.shop_map1, form.shop_map2, form.shop_map3].filter(Boolean).join('/');
    return (
      <View key={fillings} style={styles.cards}>
        <FormRows>
          <SideField
            ref={fields.name}
            label="店铺名称"
            isRequired
            note={FIXED_NOTE}
            placeholder="请输入店铺名称"
            defaultValue={form.shop_name}
            getValue={type('shop_name')}
          />
          <IndustryRow
            ref={fields.industry}
            isRequired
            industry={form.hangye}
            list={offered?.resultData ?? []}
            onPress={this.selectIndustry}
          />
        </FormRows>
        <FormSpot ref={fields.licence}>
          <FormCard>
            <FieldLabel title="营业执照" isRequired>
              {`\u2003（${FIXED_NOTE}）`}
            </FieldLabel>
            <LicencePicture
              picture={licence || form.shop_card}
              caption="营业执照照片"
              onPress={this.openUpload}
            />
          </FormCard>
        </FormSpot>
        <FormRows>
          {!isOnline && (
            <HoursRow ref={fields.hours} isRequired hours={form} onChange={this.change} />
          )}
          <SideField
            ref={fields.phone}
            label="联系方式"
            isRequired
            placeholder="请输入联系方式"
            type="number-pad"
            replace="number"
            defaultValue={form.shop_phone}
            getValue={type('shop_phone')}
          />
          <PickRow
            ref={fields.region}
            name="商家地址"
            label={<SideLabel title="商家地址" isRequired note={FIXED_NOTE} />}
            value={region}
            placeholder="请选择地区"
            onPress={this.setMapLocation}
          />
          <FormField
            ref={fields.address}
            label={ADDRESS}
            title={null}
            underline={false}
            placeholder={ADDRESS}
            defaultValue={form.shop_address}
            getValue={type('shop_address')}
          />
        </FormRows>
        <Introduction
          ref={fields.introduction}
          isRequired
          text={form.shop_content}
          onChange={type('shop_content')}
        />
        {!isOnline && (
          <ShopPhotos
            ref={this.photos}
            isRequired
            photos={form.shop_img}
            onChange={(photos) => {
              this.typed = { ...this.typed, shop_img: photos };
            }}
          />
        )}
      </View>
    );
  }

  override render() {
    const { offer: offered, isFailed } = this.state;
    const isShown = !this.params.edit || offered !== null;
    return (
      <View style={styles.page}>
        <HeaderBar
          centerTitle={titleOf(this.params.applyType)}
          navigation={this.props.navigation}
          rightTitle={NEXT}
          rightTitleStyle={styles.next}
          rightOnPress={this.onSubmit}
        />
        <FormScroll
          contentContainerStyle={styles.content}
          onRefresh={this.getData}
          onSubmit={this.onSubmit}
          footer={<MainButton title={NEXT} style={styles.button} onPress={this.onSubmit} />}
        >
          <StepStrip steps={APPLICATION_STEPS} current={1} />
          {isShown && this.drawForm()}
          {!isShown && isFailed && (
            <FirstLoad isLoading={false} onRetry={() => void this.getData(true)} />
          )}
        </FormScroll>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  next: { color: tint.link },
  content: { flexGrow: 1 },
  cards: { gap: space.apart, padding: space.apart },
  button: { margin: space.apart },
});
