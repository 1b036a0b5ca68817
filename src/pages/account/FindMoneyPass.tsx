// Replaces a forgotten payment password with the help of an SMS code.
import { Component, createRef } from 'react';

import { leavePage, type ScreenProps } from '@/app/screen';
import type { CountDownHandle } from '@/components/buttons/CountDownButton';
import type { InputHandle } from '@/components/fields/Input';
import { postChecked } from '@/components/machine/postChecked';
import { findFault } from '@/components/form/findFault';
import { FormField } from '@/components/fields/FormField';
import { SendCodeButton } from '@/components/buttons/SendCodeButton';

import { NewPassword, PasswordPage } from './moneyPass';

export default class FindMoneyPass extends Component<ScreenProps> {
  /** Identifies the recovery; the server sends a new one with each code. */
  private processNumber = '';
  private code = '';
  private readonly codeField = createRef<InputHandle>();
  private readonly sendButton = createRef<CountDownHandle>();
  private readonly newPassword = createRef<NewPassword>();

  private readonly getVerify = () => {
    postChecked(
      'result_find_init',
      { phone: GOD.userinfo.phone },
      { process_number: '' },
      ({ process_number }, msg) => {
        this.processNumber = process_number;
        this.sendButton.current?.start();
        GOD.fn.msg(msg, 'success');
      },
      { canContinue: true },
    );
  };

  private readonly onSubmit = () => {
    const { processNumber, code, codeField } = this;
    const chosen = this.newPassword.current!;
    const hasFault = findFault([
      [processNumber !== '', '请先获取验证码', codeField],
      [code !== '', '请输入验证码', codeField],
      ...chosen.checks(),
    ]);
    if (hasFault) return;
    postChecked(
      'result_trade_password',
      { process_number: processNumber, ...chosen.fields(), rand_code: code },
      {},
      (_answer, msg) => {
        GOD.fn.msg(msg, 'success');
        leavePage(this.props.navigation);
      },
    );
  };

  override render() {
    return (
      <PasswordPage
        title="找回支付密码"
        navigation={this.props.navigation}
        onSubmit={this.onSubmit}
      >
        <FormField
          ref={this.codeField}
          label="验证码"
          placeholder="请输入验证码"
          type="number-pad"
          maxLength={6}
          inputProps={{ autoComplete: 'one-time-code' }}
          getValue={(code) => {
            this.code = code;
          }}
          addonSuffix={<SendCodeButton ref={this.sendButton} onPress={this.getVerify} />}
        />
        <NewPassword ref={this.newPassword} />
      </PasswordPage>
    );
  }
}
