// Binds a card to which the user's balance can be paid out.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { findFault } from '@/components/form/findFault';
import { PickAddress, type PickedRegion } from '@/components/Region/PickAddress';

import { BindPage, pickedBank } from './cards/BindPage';
import { CardField, CardForm } from './cards/CardForm';
import { ChoiceRow } from './cards/ChoiceRow';
import { openBinding } from './cards/openBinding';

type Place = PickedRegion['city'];

interface State {
  isConsent: boolean;
  /** Where the card was issued. */
  province: Place;
  city: Place;
}

const TITLE = '提现绑卡';
const AGREEMENT = '服务协议';
/** As a region without a choice comes. */
const NOWHERE = { label: '', value: '0' };

const isPicked = ({ value }: Place) => value !== '' && value !== NOWHERE.value;

export default class BankOutBind extends Component<ScreenProps, State> {
  override state: State = { isConsent: false, province: NOWHERE, city: NOWHERE };

  private readonly bank = pickedBank(this.props.route.params);
  private readonly form = new CardForm('请填写');

  private readonly pickRegion = () => {
    const { province, city } = this.state;
    PickAddress.open((picked) => this.setState({ province: picked.province, city: picked.city }), {
      level: 2,
      select: { province: province.label, city: city.label },
    });
  };

  private readonly onSubmit = () => {
    const { isConsent, province, city } = this.state;
    const { form, bank } = this;
    const hasFault = findFault([
      [isConsent, `请阅读并同意《${AGREEMENT}》`],
      ...form.checks('cert_name', 'cert_id', 'card_id', 'expiration', 'vip_code'),
      [isPicked(province) && isPicked(city), '请选择银行卡所在地区'],
      ...form.checks('phone'),
    ]);
    if (hasFault) return;
    const { cert_name, cert_id, card_id, phone, vip_code, expiration } = form.values;
    openBinding({
      title: TITLE,
      action: 'huifu_bank_out_bind',
      fields: {
        card_no: card_id,
        card_name: bank.name,
        card_number: bank.number,
        cert_name,
        cert_no: cert_id,
        mobile_no: phone,
        type: bank.type,
        vip_code,
        expiration,
        card_prov_id: province.value,
        card_city_id: city.value,
      },
      showCards: () => this.props.navigation.navigate('BankOutCardList'),
    });
  };

  override render() {
    const { isConsent, province, city } = this.state;
    return (
      <BindPage
        title={TITLE}
        navigation={this.props.navigation}
        bank={this.bank}
        form={this.form}
        agreement={AGREEMENT}
        isConsent={isConsent}
        onConsent={(isAgreed) => this.setState({ isConsent: isAgreed })}
        onSubmit={this.onSubmit}
      >
        <ChoiceRow
          label="银行卡所在地区"
          value={[province.label, city.label].filter(Boolean).join('/')}
          action="请选择"
          onPress={this.pickRegion}
        />
        <CardField form={this.form} name="phone" />
      </BindPage>
    );
  }
}
