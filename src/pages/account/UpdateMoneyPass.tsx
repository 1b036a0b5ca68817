// Sets the payment password, or changes it.
import { Component, createRef } from 'react';
import { StyleSheet, Text } from 'react-native';

import { tint } from '@/app/look';
import { leavePage, type ScreenProps } from '@/app/screen';
import type { InputHandle } from '@/components/form/Input';
import { postChecked } from '@/components/machine/postChecked';
import { findFault } from '@/components/form/findFault';
import { settings } from '@/platform/settings';

import { loadAccountSummary } from './accountSummary';
import { NewPassword, PasswordField, PasswordPage } from './moneyPass';

interface State {
  /** No password is set yet; else there is one to change. */
  isFirstSet: boolean;
}

export default class UpdateMoneyPass extends Component<ScreenProps, State> {
  override state: State = { isFirstSet: false };

  private oldPassword = '';
  private readonly oldField = createRef<InputHandle>();
  private readonly newPassword = createRef<NewPassword>();

  override componentDidMount() {
    void this.getData();
  }

  private async getData() {
    const summary = await loadAccountSummary(this, true);
    if (summary) this.setState({ isFirstSet: summary.is_first_set });
  }

  private readonly onSubmit = () => {
    const { isFirstSet } = this.state;
    const chosen = this.newPassword.current!;
    const hasFault = findFault([
      [isFirstSet || this.oldPassword !== '', '请输入原密码', this.oldField],
      ...chosen.checks(),
    ]);
    if (hasFault) return;
    postChecked(
      'update_trade_password',
      {
        old_pwd: isFirstSet ? settings.firstTradePassword : this.oldPassword,
        ...chosen.fields(),
        password: chosen.password,
      },
      {},
      (_answer, msg) => {
        GOD.fn.msg(msg, 'success');
        leavePage(this.props.navigation);
      },
    );
  };

  override render() {
    const { navigation } = this.props;
    const { isFirstSet } = this.state;
    return (
      <PasswordPage
        title={isFirstSet ? '设置支付密码' : '修改支付密码'}
        navigation={navigation}
        onSubmit={this.onSubmit}
      >
        {!isFirstSet && (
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
  link: { alignSelf: 'flex-end', paddingVertical: 6, fontSize: 14, color: tint.link },
});
