// The second step of a payment contract: the business itself.
import { Component } from 'react';

import { tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { oneAtATime } from '@/app/session/oneAtATime';
import { SelectList } from '@/components/pickers/SelectList';
import { PickAddress } from '@/components/Region/PickAddress';

import { application } from './contract/application';
import { DocumentCell, Documents, DraftRow, PickerRow } from './contract/draftRows';
import { type Need, StepForm } from './contract/StepForm';
import { ContractStep } from './contract/ContractStep';
import { FormRows } from './form/cards';

const NEEDS: readonly Need[] = [
  ['请输入商户简称', 'short_name'],
  ['请选择经营地区', 'store_prov_id', 'store_area_id'],
  ['请输入经营详细地址', 'store_detail_addr'],
  ['请上传店铺门头照片', 'store_header_pic'],
  ['请上传店铺内景照片', 'store_indoor_pic'],
  ['请上传店铺收银台照片', 'store_cashier_desk_pic'],
];

export default class MerchBusiJoinB extends Component<ScreenProps> {
  static readonly SAFE_VIEW = tint.panel;

  private readonly form = new StepForm(this);

  constructor(props: ScreenProps) {
    super(props);
    application.take(props.route.params);
  }

  private readonly onSubmit = oneAtATime(async () => {
    if (!(await this.form.save(2, NEEDS))) return;
    this.props.navigation.navigate('MerchBusiJoinC', { data: application.values });
  });

  private readonly pickRegion = () =>
    PickAddress.open(
      ({ province, city, district }) =>
        application.choose(this, {
          store_prov_id: province.value,
          store_area_id: city.value,
          store_district_id: district.value,
          store_code_addr: [province, city, district].map(({ label }) => label).join('-'),
        }),
      { level: 3 },
    );

  private readonly onOpenMcc = () =>
    SelectList.open({
      title: '行业MCC',
      data: application.values.mccArray,
      left: 'name',
      right: 'code',
      success: (_name, { code }) => application.choose(this, { mcc: code }),
    });

  override render() {
    const { form } = this;
    const { tips2, store_code_addr, mcc, mccArray } = application.values;
    const industry = mccArray.find(({ code }) => code === mcc);
    return (
      <ContractStep
        step={2}
        hint={tips2 || '请填写真实的经营信息，有实体门店或经营场地则视为线下业务。'}
        navigation={this.props.navigation}
        onSubmit={this.onSubmit}
      >
        <FormRows>
          <DraftRow form={form} name="short_name" label="商户简称" placeholder="请输入商户简称" />
          <PickerRow
            ref={form.place('store_prov_id')}
            label="商户经营地区"
            value={store_code_addr}
            placeholder="请选择商户经营地区"
            onPress={this.pickRegion}
          />
          <DraftRow
            form={form}
            name="store_detail_addr"
            isLong
            label={'商户经营\n详细地址'}
            placeholder="请输入详细地址"
          />
          <PickerRow
            ref={form.place('mcc')}
            label="所属行业"
            value={industry ? `${industry.name}-${industry.code}` : ''}
            placeholder="请选择行业MCC"
            onPress={this.onOpenMcc}
          />
        </FormRows>
        <Documents>
          <DocumentCell form={form} name="store_header_pic" proportion={1} />
          <DocumentCell form={form} name="store_indoor_pic" proportion={1} />
          <DocumentCell form={form} name="store_cashier_desk_pic" proportion={1} />
        </Documents>
      </ContractStep>
    );
  }
}
