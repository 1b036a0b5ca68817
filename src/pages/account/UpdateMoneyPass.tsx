// Sets the payment password, or changes it.
import { Component, createRef } from 'react';
import { StyleSheet, Text } from 'react-native';

import { tint } from '@/app/look';
import { leavePage, type ScreenHooks, type ScreenProps } from '@/app/screen';
import type { InputHandle } from '@/components/fields/Input';
import { postChecked } from '@/components/machine/postChecked';
import { findFault } from '@/components/form/findFault';
import { Touch } from '@/components/Touch';
import { settings } from '@/platform/settings';

import { loadAccountSummary } from './accountSummary';
import { NewPassword, PasswordField, PasswordPage } from './moneyPass';

interface State {
  /** True: no password is set yet. Null: not loaded yet. */
  isFirstSet: boolean | null;
}

export default class UpdateMoneyPass extends Component<ScreenProps, State> implements ScreenHooks {
  override state: State = { isFirstSet: null };

  private oldPassword = '';
  private readonly oldField = createRef<InputHandle>();
  private readonly newPassword = createRef<NewPassword>();

  /** The user may return from `FindMoneyPass`, which sets a password too. */
  onReturn = () => this.getData();

  private readonly getData = async () => {
    const summary = await loadAccountSummary(this);
    if (summary) this.setState({ isFirstSet: summary.is_first_set });
  };

  private readonly onSubmit = () => {
    const { isFirstSet } = this.state;
    const chosen = this.newPassword.current!;
    const hasFault = findFault([
      [isFirstSet || this.oldPassword !== '', '请输入原密码', this.oldField],
      ...chosen.checks(),
    ]);
    if (hasFault) return;
    /** The server shows whether a password is set, but not whether it has changed. */
    const hasArrived = async () => {
      const summary = isFirstSet && (await loadAccountSummary(this));
      return summary ? !summary.is_first_set : null;
    };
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
      { hasArrived },
    );
  };

  override render() {
    const { navigation } = this.props;
    const { isFirstSet } = this.state;
    const verb = isFirstSet ? '设置' : '修改';
    return (
      <PasswordPage
        title={`${isFirstSet === null ? '' : verb}支付密码`}
        navigation={navigation}
        load={isFirstSet === null ? this.getData : undefined}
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
        <Touch style={styles.link} onPress={() => navigation.navigate('FindMoneyPass')}>
          <Text style={styles.linkText}>忘记密码？</Text>
        </Touch>
      </PasswordPage>
    );
  }
}

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-end', paddingVertical: 6 },
  linkText: { fontSize: 14, color: tint.link },
});
