// The second step of login and registration: the user enters the SMS code.
import { Component, createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import { GodContext } from '@/app/GodContext';
import { openNamedRoute } from '@/app/routes';
import type { ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import type { CountDownHandle } from '@/components/buttons/CountDownButton';
import type { InputHandle } from '@/components/fields/Input';
import { GodComponent } from '@/components/GodComponent';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { findFault } from '@/components/form/findFault';
import { FormField } from '@/components/fields/FormField';
import { MainButton } from '@/components/buttons/MainButton';
import { SendCodeButton } from '@/components/buttons/SendCodeButton';
import { QRScanner } from '@/components/QRScanner';
import { Touch } from '@/components/Touch';
import { read } from '@/utils/shape';
import { anyRequest } from '@/utils/url';

import { loginAnswer } from './login/loginAnswer';
import { LoginPage, LoginTitle } from './login/LoginPage';
import { sendCode } from './login/sendCode';

interface State {
  friendsTips: string;
}

const SIGNING_IN = '登陆中...';
/** In ms. The loading layer hides the new screens until they are rendered. */
const SETTLE_TIME = 500;

export default class LoginCheck extends Component<ScreenProps, State> {
  static readonly STATUS_BAR_THEME = 'light-content';

  /** Decides what the screen shows. A new SMS code replaces only `login`. */
  private readonly opened = read(this.props.route.params, { data: loginAnswer }).data;
  private login = this.opened;
  private readonly needsInvitation = this.opened.is_set_trade_password === 1;
  private code = '';
  private invitation = this.opened.friends_user;

  private readonly codeField = createRef<InputHandle>();
  private readonly invitationField = createRef<InputHandle>();
  private readonly resendButton = createRef<CountDownHandle>();

  override state: State = { friendsTips: this.opened.friends_tips };

  override componentDidMount() {
    this.resendButton.current?.start();
  }

  private readonly getVerify = () => {
    const { phone, local } = this.opened;
    if (!phone) {
      this.props.navigation.goBack();
      return;
    }
    sendCode(phone, local, (login) => {
      this.login = login;
      this.resendButton.current?.start();
      this.setState({ friendsTips: login.friends_tips });
    });
  };

  private readonly scanInvitation = () =>
    QRScanner.open((text) => {
      const { ID } = anyRequest(text) as Record<string, string>;
      if (ID) this.invitationField.current?.setValue(ID);
      else GOD.fn.msg('未识别到正确的二维码，请重试', 'warning');
    });

  private readonly onSubmit = async () => {
    const hasFault = findFault([
      [/\d{6}/.test(this.code), '请输入正确的验证码', this.codeField],
      [!this.needsInvitation || this.invitation !== '', '请输入邀请码', this.invitationField],
    ]);
    if (hasFault) return;
    const { phone, session_id, username } = this.login;
    const answer = await ask(
      'login_check',
      {
        phone,
        session_id,
        user_id: username,
        phone_code: this.code,
        trade_password: '',
        name: '',
        friend: this.invitation,
      },
      {},
      { loading: SIGNING_IN, showsSuccess: true },
    );
    if (answer) await this.signIn();
  };

  private async signIn() {
    const wait = GOD.fn.loading.wait(SIGNING_IN);
    const isStored = await GodComponent.loginHandle(this.login).catch(() => false);
    if (!isStored) {
      wait.end();
      GOD.fn.msg('登录失败，请重新获取验证码', 'error');
      return;
    }
    const { routes } = this.props.navigation.getState();
    const before = routes[routes.findIndex(({ name }) => name === 'Login') - 1];
    await GodContext.ContextRef.signIn(() => {
      GOD.navigationRef?.navigate('Index', { screen: 'Home' });
      // Return to the page that has sent the guest to the login.
      if (before && before.name !== 'Index') openNamedRoute(before.name, Object(before.params));
    }).finally(() => setTimeout(wait.end, SETTLE_TIME));
  }

  override render() {
    return (
      <LoginPage
        onSubmit={this.onSubmit}
        header={
          <HeaderBar
            theme="transparent"
            navigation={this.props.navigation}
            leftBar={{ name: 'icon-left', color: tint.white }}
          />
        }
      >
        <LoginTitle title="登陆验证">
          短信已发送至 <Text style={styles.phone}>{this.opened.phone}</Text> 请注意查收
        </LoginTitle>
        <FormField
          ref={this.codeField}
          icon="icon-verify"
          label="短信验证码"
          placeholder="6位数字短信验证码"
          type="phone-pad"
          maxLength={6}
          replace="number"
          autoFocus
          inputProps={{ autoComplete: 'one-time-code' }}
          getValue={(code) => {
            this.code = code;
          }}
          addonSuffix={<SendCodeButton ref={this.resendButton} onPress={this.getVerify} />}
        />
        {this.needsInvitation && (
          <View>
            <FormField
              ref={this.invitationField}
              icon="icon-user-check3"
              label="邀请码"
              placeholder="请输入邀请码"
              type="phone-pad"
              maxLength={20}
              replace="number"
              defaultValue={this.opened.friends_user}
              getValue={(invitation) => {
                this.invitation = invitation;
              }}
              addonSuffix={
                <Touch
                  accessibilityLabel="扫描邀请码"
                  style={styles.scan}
                  onPress={this.scanInvitation}
                >
                  <Icon name="icon-df-scan" size={20} color={tint.soft} />
                </Touch>
              }
            />
            <Text style={styles.tips}>{this.state.friendsTips}</Text>
          </View>
        )}
        <MainButton title="立即登录" onPress={this.onSubmit} />
      </LoginPage>
    );
  }
}

const styles = StyleSheet.create({
  phone: { color: tint.link },
  scan: { padding: space.apart, marginRight: -12 },
  tips: { marginTop: space.near, fontSize: 12, color: tint.faint },
});
