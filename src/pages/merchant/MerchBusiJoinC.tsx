// The last step of a payment contract: the bank card that receives the money. It submits the application.
import { Component } from 'react';

import { tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { oneAtATime } from '@/app/session/oneAtATime';
import { SelectList } from '@/components/pickers/SelectList';
import { PickAddress } from '@/components/Region/PickAddress';

import { application, SUBMISSION } from './contract/application';
import {
  CARD_PROPORTION,
  DocumentCell,
  Documents,
  DraftRow,
  PickerRow,
} from './contract/draftRows';
import { type Need, StepForm } from './contract/StepForm';
import { ContractStep } from './contract/ContractStep';
import { FormRows } from './form/cards';

const NEEDS: readonly Need[] = [
  ['请上传结算卡正面照片', 'settle_card_front_pic'],
  ['请上传结算卡反面照片', 'settle_card_back_pic'],
  ['请输入银行账户号', 'card_no'],
  ['请选择银行开户地区', 'card_prov_id', 'card_area_id'],
  ['请选择银行', 'bank_code'],
  ['请输入结算人手机号', 'mp'],
];

export default class MerchBusiJoinC extends Component<ScreenProps> {
  static readonly SAFE_VIEW = tint.panel;

  private readonly form = new StepForm(this);

  constructor(props: ScreenProps) {
    super(props);
    application.take(props.route.params);
    const { mp, mobile_no } = application.values;
    if (!mp) application.suggest({ mp: mobile_no });
  }

  private readonly onSubmit = oneAtATime(async () => {
    if (!(await this.form.save(SUBMISSION, NEEDS))) return;
    this.props.navigation.navigate('MerchBusiJoinStatus');
  });

  private readonly pickRegion = () =>
    PickAddress.open(
      ({ province, city }) =>
        application.choose(this, {
          card_prov_id: province.value,
          card_area_id: city.value,
          card_code_addr: `${province.label}-${city.label}`,
        }),
      { level: 2 },
    );

  private readonly onOpenBank = () =>
    SelectList.open({
      title: '银行名称',
      data: application.values.debitCard,
      left: 'name',
      right: 'number',
      success: (_name, { number }) => application.choose(this, { bank_code: number }),
    });

  override render() {
    const { form } = this;
    const { tips3, cert_name, card_code_addr, bank_code, debitCard } = application.values;
    return (
      <ContractStep
        step={3}
        hint={tips3 || '请填写结算信息，为避免结算失败，请仔细核对银行名称、账号、开户行等信息'}
        button="提交申请"
        navigation={this.props.navigation}
        onSubmit={this.onSubmit}
      >
        <FormRows>
          <PickerRow label="银行账户类型" value="对私法人" />
        </FormRows>
        <Documents>
          <DocumentCell form={form} name="settle_card_front_pic" proportion={CARD_PROPORTION} />
          <DocumentCell form={form} name="settle_card_back_pic" proportion={CARD_PROPORTION} />
        </Documents>
        <FormRows>
          <PickerRow label="银行账户名" value={cert_name} placeholder="请输入银行账户名" />
          <DraftRow
            form={form}
            name="card_no"
            label="银行账户号"
            placeholder="请输入银行账户号"
            type="number-pad"
          />
          <PickerRow
            ref={form.place('card_prov_id')}
            label="银行开户地区"
            value={card_code_addr}
            placeholder="请选择银行开户地区"
            onPress={this.pickRegion}
          />
          <PickerRow
            ref={form.place('bank_code')}
            label="银行名称"
            value={debitCard.find(({ number }) => number === bank_code)?.name ?? ''}
            placeholder="请选择银行名称"
            onPress={this.onOpenBank}
          />
          <DraftRow
            form={form}
            name="mp"
            label="结算人手机号"
            placeholder="请输入结算人手机号"
            type="number-pad"
          />
        </FormRows>
      </ContractStep>
    );
  }
}
