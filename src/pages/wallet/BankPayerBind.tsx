// Binds a card to pay with. The user confirms it with a code that the bank sends.
import { Component, createRef } from 'react';

import type { ScreenProps } from '@/app/screen';
import { loadFor } from '@/app/server/ask';
import type { CountDownHandle } from '@/components/buttons/CountDownButton';
import { findFault, type FormCheck } from '@/components/form/findFault';
import { SendCodeButton } from '@/components/buttons/SendCodeButton';
import { postChecked } from '@/components/machine/postChecked';

import { BindPage, pickedBank } from './cards/BindPage';
import { CardField, CardForm } from './cards/CardForm';
import { openBinding } from './cards/openBinding';

interface State {
  isConsent: boolean;
  isCodeSent: boolean;
}

/** The holder's data from earlier bindings. */
export const knownHolder = {
  cert_name: '',
  cert_id: '',
  card_id: '',
  expiration: '',
  phone: '',
  vip_code: '',
} as const;

const AGREEMENT = '银行卡快捷支付服务协议';

export default class BankPayerBind extends Component<ScreenProps, State> {
  override state: State = { isConsent: false, isCodeSent: false };

  private readonly bank = pickedBank(this.props.route.params);
  private readonly form = new CardForm('请输入');
  /** Number of the binding, which the server returns with each code. */
  private number = '';
  private readonly codeButton = createRef<CountDownHandle>();

  override componentDidMount() {
    void this.getData();
  }

  private async getData() {
    const { number, type } = this.bank;
    const fields = { card_number: number, dc_type: type };
    const options = { refusal: null };
    const known = await loadFor(this, 'huifu_bank_bind_start', fields, knownHolder, options);
    if (known) this.form.fill(known);
  }

  private checks(): FormCheck[] {
    return [
      [this.state.isConsent, `请阅读并同意《${AGREEMENT}》`],
      ...this.form.checks('cert_name', 'cert_id', 'card_id', 'expiration', 'vip_code', 'phone'),
    ];
  }

  /** Both steps of the binding send these fields. */
  private cardFields() {
    const { code: _code, ...card } = this.form.values;
    return { ...card, card_number: this.bank.number, type: this.bank.type };
  }

  private readonly getVerify = () => {
    if (findFault(this.checks())) return;
    postChecked('huifu_bank_bind_init', this.cardFields(), { number: '' }, ({ number }, msg) => {
      this.number = number;
      this.setState({ isCodeSent: true });
      GOD.fn.msg(msg, 'success');
      this.codeButton.current?.start();
      this.form.inputs.code.current?.focus();
    });
  };

  private readonly onBind = () => {
    const { code } = this.form.values;
    const codeInput = this.form.inputs.code;
    const hasFault = findFault([
      ...this.checks(),
      [this.number !== '', '请先获取验证码'],
      [code !== '', '请输入验证码', codeInput],
    ]);
    if (hasFault) return;
    openBinding({
      title: '快捷绑卡',
      action: 'huifu_bank_bind_check',
      fields: {
        ...this.cardFields(),
        card_name: this.bank.name,
        number: this.number,
        verify_code: code,
      },
      showCards: () => this.props.navigation.navigate('BankBindCardList'),
    });
  };

  override render() {
    const { isConsent, isCodeSent } = this.state;
    const { single, day } = this.bank;
    return (
      <BindPage
        title="快捷支付绑卡"
        navigation={this.props.navigation}
        bank={this.bank}
        form={this.form}
        limits={`单笔限额${single || '0.00'}元/单日限额${day || '0.00'}元`}
        agreement={AGREEMENT}
        isConsent={isConsent}
        onConsent={(isAgreed) => this.setState({ isConsent: isAgreed })}
        isPale={!isCodeSent}
        onSubmit={this.onBind}
      >
        <CardField form={this.form} name="phone" />
        <CardField form={this.form} name="code">
          <SendCodeButton ref={this.codeButton} title="获取验证码" onPress={this.getVerify} />
        </CardField>
      </BindPage>
    );
  }
}
