// Sets the payment password, or changes it.
import { Component, createRef } from 'react';
import { StyleSheet, Text } from 'react-native';

import type { ScreenProps } from '@/app/screen';
import type { InputHandle } from '@/components/form/Input';
import { postChecked } from '@/components/machine/postChecked';
import { settings } from '@/platform/settings';

import { loadAccountSummary } from './accountSummary';
import { findFault, PasswordField, PasswordPage } from './moneyPass';

interface State {
  /** 1: no password is set yet; 0: there is one to change. */
  isFirstSet: number;
}

export default class UpdateMoneyPass extends Component<ScreenProps, State> {
  override state: State = { isFirstSet: 0 };

  private oldPassword = '';
  private newPassword = '';
  private repeated = '';
  private readonly oldField = createRef<InputHandle>();
  private readonly newField = createRef<InputHandle>();
  private readonly repeatField = createRef<InputHandle>();

  override componentDidMount() {
    void this.getData();
  }

  private async getData() {
    const summary = await loadAccountSummary();
    if (summary) this.setState({ isFirstSet: Number(summary.is_first_set ?? 1) });
  }

  private readonly onSubmit = () => {
    const { isFirstSet } = this.state;
    const { oldPassword, newPassword, repeated } = this;
    const hasFault = findFault([
      [isFirstSet !== 0 || oldPassword !== '', '请输入原密码', this.oldField],
      [newPassword !== '', '请输入新密码', this.newField],
      [repeated !== '', '请确认您的新密码', this.repeatField],
      [repeated === newPassword, '两次输入不一致'],
    ]);
    if (hasFault) return;
    postChecked(
      '@update_trade_password',
      {
        old_pwd: isFirstSet === 1 ? settings.firstTradePassword : oldPassword,
        new_pwd1: newPassword,
        new_pwd2: repeated,
        password: newPassword,
      },
      ({ msg }) => {
        GOD.fn.msg(msg, 'success');
        this.props.navigation.goBack();
      },
    );
  };

  override render() {
    const { navigation } = this.props;
    const { isFirstSet } = this.state;
    return (
      <PasswordPage
        title={isFirstSet === 1 ? '设置支付密码' : '修改支付密码'}
        navigation={navigation}
        onSubmit={this.onSubmit}
      >
        {isFirstSet === 0 && (
          <PasswordField
            ref={this.oldField}
            label="原密码"
            placeholder="请输入原密码"
            onValue={(value) => {
              this.oldPassword = value;
            }}
          />
        )}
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
        <Text style={styles.link} onPress={() => navigation.navigate('FindMoneyPass')}>
          忘记密码？
        </Text>
      </PasswordPage>
    );
  }
}

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-end', fontSize: 14, color: '#07a955' },
});
