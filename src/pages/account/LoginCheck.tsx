// The phone flow, second step: the SMS code signs the user in.
import { Component, createRef } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';

import { GodContext } from '@/app/GodContext';
import { Http } from '@/app/Http';
import type { ScreenProps } from '@/app/screen';
import { CountDownButton, type CountDownHandle } from '@/components/form/CountDownButton';
import type { InputHandle } from '@/components/form/Input';
import { GodComponent } from '@/components/GodComponent';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { FormField } from '@/components/page/FormField';
import { MainButton } from '@/components/page/MainButton';
import { QRScanner } from '@/components/QRScanner';
import { anyRequest } from '@/utils/url';

import { tellRefusal } from './accountSummary';
import { Brand, LoginBackground } from './login/Brand';
import { type LoginAnswer, noLogin } from './login/loginAnswer';
import { sendCode } from './login/sendCode';

interface Params {
  data: LoginAnswer;
}

interface State {
  friendsTips: string;
}

const SIGNING_IN = '登陆中...';
/** The new screens need a moment before the layer goes. */
const SETTLE_TIME = 500;

export default class LoginCheck extends Component<
  ScreenProps<Params & Record<string, unknown>>,
  State
> {
  static readonly STATUS_BAR_THEME = 'light-content';

  /** What the screen was opened with decides what it shows; a resend brings a new login. */
  private readonly opened = this.props.route.params?.data ?? noLogin;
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
    if (!/\d{6}/.test(this.code)) {
      this.codeField.current?.focus();
      GOD.fn.msg('请输入正确的验证码', 'warning');
      return;
    }
    if (this.needsInvitation && !this.invitation) {
      this.invitationField.current?.focus();
      GOD.fn.msg('请输入邀请码', 'warning');
      return;
    }
    const { loading } = GOD.fn;
    const { phone, session_id, username } = this.login;
    loading.show(SIGNING_IN);
    const { success, data } = await Http.post('@login_check', {
      phone,
      session_id,
      user_id: username,
      phone_code: this.code,
      trade_password: '',
      name: '',
      friend: this.invitation,
    });
    if (!success) {
      loading.hide();
      tellRefusal({ data });
      return;
    }
    if (!(await GodComponent.loginHandle(this.login))) {
      loading.hide();
      GOD.fn.msg('登录失败，请重新获取验证码', 'error');
      return;
    }
    GOD.fn.msg(data.msg, 'success');
    loading.show(data.msg || SIGNING_IN);
    await GodContext.ContextRef.signIn(() => {
      GOD.navigationRef?.navigate('Index', { screen: 'Home' });
      setTimeout(loading.hide, SETTLE_TIME);
    });
  };

  override render() {
    return (
      <View style={styles.page}>
        <LoginBackground />
        <HeaderBar
          theme="transparent"
          navigation={this.props.navigation}
          leftBar={{ name: 'icon-left', color: '#fff' }}
        />
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          <Brand />
          <View style={styles.card}>
            <View>
              <Text style={styles.title}>登陆验证</Text>
              <Text style={styles.sent}>
                短信已发送至 <Text style={styles.phone}>{this.opened.phone}</Text> 请注意查收
              </Text>
            </View>
            <FormField
              ref={this.codeField}
              icon="icon-verify"
              label="短信验证码"
              placeholder="6位数字短信验证码"
              type="phone-pad"
              maxLength={6}
              replace="money-0"
              autoFocus
              getValue={(code) => {
                this.code = code;
              }}
              addonSuffix={
                <CountDownButton
                  ref={this.resendButton}
                  title="发送验证码"
                  autoStart={false}
                  onPress={this.getVerify}
                  style={styles.resend}
                  disabledStyle={styles.counting}
                  textStyle={styles.resendText}
                />
              }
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
                  replace="money-0"
                  defaultValue={this.opened.friends_user}
                  getValue={(invitation) => {
                    this.invitation = invitation;
                  }}
                  addonSuffix={
                    <Pressable
                      style={styles.scan}
                      accessibilityLabel="扫描邀请码"
                      onPress={this.scanInvitation}
                    >
                      <Icon name="icon-df-scan" size={20} color="#5f6670" />
                    </Pressable>
                  }
                />
                <Text style={styles.tips}>{this.state.friendsTips}</Text>
              </View>
            )}
            <MainButton title="立即登录" onPress={this.onSubmit} />
          </View>
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#f5f7f9' },
  content: { paddingHorizontal: 20, paddingBottom: 40 },
  card: { gap: 22, padding: 20, borderRadius: 16, backgroundColor: '#fff' },
  title: { fontSize: 22, fontWeight: '700', color: '#1f2329' },
  sent: { marginTop: 6, fontSize: 13, color: '#8a8f99' },
  phone: { color: '#07a955' },
  resend: { paddingHorizontal: 12, height: 32, borderRadius: 16, backgroundColor: '#07c160' },
  counting: { backgroundColor: '#c4c8ce' },
  resendText: { fontSize: 12 },
  scan: { padding: 8 },
  tips: { marginTop: 8, fontSize: 12, color: '#a3a8b0' },
});
