// Sets the payment password, or changes it.
import { Component, createRef } from 'react';
import { StyleSheet, Text } from 'react-native';

import type { ScreenProps } from '@/app/screen';
import type { InputHandle } from '@/components/form/Input';
import { postChecked } from '@/components/machine/postChecked';
import { findFault } from '@/components/form/findFault';
import { settings } from '@/platform/settings';

import { loadAccountSummary } from './accountSummary';
import { NewPassword, PasswordField, PasswordPage } from './moneyPass';

interface State {
  /** 1: no password is set yet; 0: there is one to change. */
  isFirstSet: number;
}

export default class UpdateMoneyPass extends Component<ScreenProps, State> {
  override state: State = { isFirstSet: 0 };

  private oldPassword = '';
  private readonly oldField = createRef<InputHandle>();
  private readonly newPassword = createRef<NewPassword>();

  override componentDidMount() {
    void this.getData();
  }

  private async getData() {
    const summary = await loadAccountSummary();
    if (summary) this.setState({ isFirstSet: Number(summary.is_first_set ?? 1) });
  }

  private readonly onSubmit = () => {
    const { isFirstSet } = this.state;
    const chosen = this.newPassword.current!;
    const hasFault = findFault([
      [isFirstSet !== 0 || this.oldPassword !== '', '请输入原密码', this.oldField],
      ...chosen.checks(),
    ]);
    if (hasFault) return;
    postChecked(
      '@update_trade_password',
      {
        old_pwd: isFirstSet === 1 ? settings.firstTradePassword : this.oldPassword,
        ...chosen.fields(),
        password: chosen.password,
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
            getValue={(password) => {
              this.oldPassword = password;
            }}
          />
        )}
        <NewPassword ref={this.newPassword} />
        <Text style={styles.link} onPress={() => navigation.navigate('FindMoneyPass')}>
          忘记密码？
        </Text>
      </PasswordPage>
    );
  }
}

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-end', paddingVertical: 6, fontSize: 14, color: '#07a955' },
});
