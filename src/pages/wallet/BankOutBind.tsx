// Binds a card to which the user can withdraw money.
import { Component } from 'react';

import type { ScreenProps } from '@/app/screen';
import { ChoiceField } from '@/components/fields/ChoiceField';
import { findFault } from '@/components/form/findFault';

import { BindPage, pickedBank } from './cards/BindPage';
import { CardField, CardForm } from './cards/CardForm';
import { openBinding } from './cards/openBinding';
import { type CityChoice, cityText, hasCity, pickCity } from './cityChoice';

interface State {
  isConsent: boolean;
  /** Where the card was issued. */
  region: CityChoice;
}

const TITLE = '提现绑卡';
const AGREEMENT = '服务协议';

export default class BankOutBind extends Component<ScreenProps, State> {
  override state: State = { isConsent: false, region: null };

  private readonly bank = pickedBank(this.props.route.params);
  private readonly form = new CardForm('请填写');

  private readonly onSubmit = () => {
    const { isConsent, region } = this.state;
    const { form, bank } = this;
    const hasFault = findFault([
      [isConsent, `请阅读并同意《${AGREEMENT}》`],
      ...form.checks('cert_name', 'cert_id', 'card_id', 'expiration', 'vip_code'),
      [hasCity(region), '请选择银行卡所在地区'],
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
        card_prov_id: region?.province.value,
        card_city_id: region?.city.value,
      },
      showCards: () => this.props.navigation.navigate('BankOutCardList'),
    });
  };

  override render() {
    const { isConsent, region } = this.state;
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
        <ChoiceField
          label="银行卡所在地区"
          value={cityText(region)}
          action="请选择"
          onPress={() => pickCity(region, (picked) => this.setState({ region: picked }))}
        />
        <CardField form={this.form} name="phone" />
      </BindPage>
    );
  }
}
