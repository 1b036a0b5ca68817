// The first step of a payment contract: the operator's identity card.
import { Component } from 'react';

import { tint } from '@/app/look';
import type { BeforeRemoveEvent, ScreenHooks, ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import { oneAtATime } from '@/app/session/oneAtATime';
import { TimePicker } from '@/components/pickers/TimePicker';
import { ActionSheet } from '@/components/popup/ActionSheet';
import { confirmLeaving } from '@/components/screen/confirmLeaving';

import { application } from './contract/application';
import { EmblemSide, PortraitSide } from './contract/IdentitySketch';
import { contractRecord } from './contract/contractRecord';
import {
  CARD_PROPORTION,
  DocumentCell,
  Documents,
  DraftRow,
  PickerRow,
} from './contract/draftRows';
import { type Need, StepForm } from './contract/StepForm';
import { CONTRACT, ContractStep } from './contract/ContractStep';
import { FormRows } from './form/cards';
import { FormLoading } from './form/FormLoading';

interface State {
  /** Saving before the stored values have loaded would erase them. */
  isLoaded: boolean;
}

const NEEDS: readonly Need[] = [
  ['请上传证件头像面照片', 'cert_front_pic'],
  ['请上传证件国徽面照片', 'cert_back_pic'],
  ['请输入姓名', 'cert_name'],
  ['请输入证件号码', 'cert_no'],
  ['请输入证件地址', 'cert_addr'],
  ['请输入手机号', 'mobile_no'],
  ['请输入邮箱', 'contact_email'],
  ['请选择证件有效期', 'cert_begin_date'],
];

/** The position is the server's value. */
const VALIDITY = ['非长期', '长期'] as const;
const FOREVER = 1;
const FIRST_YEAR = 1900;
/** How far ahead the last day of a card can be chosen. */
const YEARS_AHEAD = 49;

export default class MerchBusiJoinA extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly SAFE_VIEW = tint.panel;

  override state: State = { isLoaded: false };

  private readonly form = new StepForm(this);

  private readonly getData = async () => {
    const kind = { shop_type: 'store' };
    const record = await loadFor(this, 'huifu_mer_join_init', kind, contractRecord);
    // If the user has left the page, `application` may already belong to a newer one.
    if (!record || !this.props.navigation.isFocused()) return;
    application.begin(record);
    this.setState({ isLoaded: true });
  };

  onListenerBeforeRemove(event: BeforeRemoveEvent) {
    if (!this.state.isLoaded || !application.isChanged) return;
    confirmLeaving(event, this.props.navigation, '资料还未保存，确定退出吗？');
  }

  private readonly onSubmit = oneAtATime(async () => {
    if (!(await this.form.save(1, NEEDS))) return;
    this.props.navigation.navigate('MerchBusiJoinB', { data: application.values });
  });

  private readonly pickValidity = () =>
    ActionSheet.show(
      '期限类型',
      VALIDITY.map((title, cert_validity_type) => ({
        title,
        onPress: () => application.choose(this, { cert_validity_type }),
      })),
    );

  private readonly pickDay = (name: 'cert_begin_date' | 'cert_end_date', yearsAhead = 0) => {
    const numberOfYears = new Date().getFullYear() - FIRST_YEAR + 1 + yearsAhead;
    TimePicker.open(application.values[name], (day) => application.choose(this, { [name]: day }), {
      type: 'date',
      pickProps: { startYear: FIRST_YEAR, numberOfYears },
    });
  };

  override render() {
    const { navigation } = this.props;
    if (this.state.isLoaded) return this.renderForm();
    return <FormLoading title={CONTRACT} navigation={navigation} load={this.getData} />;
  }

  private renderForm() {
    const { form } = this;
    const { tips1, cert_validity_type, cert_begin_date, cert_end_date } = application.values;
    const isForever = cert_validity_type === FOREVER;
    return (
      <ContractStep
        step={1}
        hint={tips1 || '请填写真实有效的信息，并仔细核对'}
        navigation={this.props.navigation}
        onSubmit={this.onSubmit}
      >
        <Documents>
          <DocumentCell form={form} name="cert_front_pic" proportion={CARD_PROPORTION}>
            <PortraitSide />
          </DocumentCell>
          <DocumentCell form={form} name="cert_back_pic" proportion={CARD_PROPORTION}>
            <EmblemSide />
          </DocumentCell>
        </Documents>
        <FormRows>
          <DraftRow form={form} name="cert_name" label="姓名" placeholder="请输入姓名" />
          <DraftRow
            form={form}
            name="cert_no"
            label="证件号码"
            placeholder="请输入证件号码"
            type="email-address"
          />
          <DraftRow
            form={form}
            name="cert_addr"
            isLong
            label="证件地址"
            placeholder="请输入证件地址"
          />
          <DraftRow
            form={form}
            name="mobile_no"
            label="手机号码"
            placeholder="请输入手机号"
            type="phone-pad"
            allowClear
          />
          <DraftRow
            form={form}
            name="contact_email"
            label="联系邮箱"
            placeholder="请输入邮箱"
            type="email-address"
          />
          <PickerRow
            ref={form.place('cert_validity_type')}
            label="期限类型"
            value={VALIDITY[isForever ? FOREVER : 0]}
            onPress={this.pickValidity}
          />
          <PickerRow
            ref={form.place('cert_begin_date')}
            label="有效期限自"
            value={cert_begin_date}
            placeholder="点击选择开始时间"
            onPress={() => this.pickDay('cert_begin_date')}
          />
          <PickerRow
            ref={form.place('cert_end_date')}
            label="有效期限至"
            value={isForever ? VALIDITY[FOREVER] : cert_end_date}
            placeholder="点击选择截止时间"
            onPress={isForever ? undefined : () => this.pickDay('cert_end_date', YEARS_AHEAD)}
          />
        </FormRows>
      </ContractStep>
    );
  }
}
