// Replaces a forgotten payment password with the help of an SMS code.
import { Component, createRef } from 'react';
import { StyleSheet } from 'react-native';

import type { ScreenProps } from '@/app/screen';
import { CountDownButton, type CountDownHandle } from '@/components/form/CountDownButton';
import type { InputHandle } from '@/components/form/Input';
import { postChecked } from '@/components/machine/postChecked';
import { FormField } from '@/components/page/FormField';
import { anyParams } from '@/utils/path';

import { findFault, PasswordField, PasswordPage } from './moneyPass';

export default class FindMoneyPass extends Component<ScreenProps> {
  /** Names the recovery; the server gives it with each code. */
  private processNumber = '';
  private code = '';
  private newPassword = '';
  private repeated = '';
  private readonly codeField = createRef<InputHandle>();
  private readonly newField = createRef<InputHandle>();
  private readonly repeatField = createRef<InputHandle>();
  private readonly sendButton = createRef<CountDownHandle>();

  private readonly getVerify = () => {
    postChecked(
      '@result_find_init',
      { phone: GOD.userinfo.phone },
      (answer) => {
        this.processNumber = anyParams(answer, 'data.0.process_number', '');
        this.sendButton.current?.start();
        GOD.fn.msg(answer.msg, 'success');
      },
      { canContinue: true },
    );
  };

  private readonly onSubmit = () => {
    const { processNumber, code, newPassword, repeated } = this;
    const hasFault = findFault([
      [processNumber !== '', '请先获取验证码', this.codeField],
      [code !== '', '请输入验证码', this.codeField],
      [newPassword !== '', '请输入新密码', this.newField],
      [repeated !== '', '请确认您的新密码', this.repeatField],
      [repeated === newPassword, '两次输入不一致'],
    ]);
    if (hasFault) return;
    postChecked(
      '@result_trade_password',
      {
        process_number: processNumber,
        new_pwd1: newPassword,
        new_pwd2: repeated,
        rand_code: code,
      },
      ({ msg }) => {
        GOD.fn.msg(msg, 'success');
        this.props.navigation.goBack();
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
          getValue={(value) => {
            this.code = value;
          }}
          addonSuffix={
            <CountDownButton
              ref={this.sendButton}
              title="发送验证码"
              autoStart={false}
              onPress={this.getVerify}
              style={styles.send}
              disabledStyle={styles.counting}
              textStyle={styles.sendText}
            />
          }
        />
        <PasswordField
          ref={this.newField}
          label="新密码"
          placeholder="请输入6位数字新密码"
          onValue={(value) => {
            this.newPassword = value;
          }}
        />
        <PasswordField
          ref={this.repeatField}
          label="确认新密码"
          placeholder="请再次确认新密码"
          onValue={(value) => {
            this.repeated = value;
          }}
        />
      </PasswordPage>
    );
  }
}

const styles = StyleSheet.create({
  send: { paddingHorizontal: 12, height: 32, borderRadius: 16, backgroundColor: '#07c160' },
  counting: { backgroundColor: '#c4c8ce' },
  sendText: { fontSize: 12 },
});
