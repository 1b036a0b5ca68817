// The first step of login and registration: the user enters a phone number, to which the server sends an SMS code.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { GodComponent } from '@/components/GodComponent';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { RNPermissions } from '@/components/media/RNPermissions';
import { CheckBox } from '@/components/pickers/CheckBox';
import { findFault } from '@/components/form/findFault';
import { FormField } from '@/components/fields/FormField';
import { MainButton } from '@/components/buttons/MainButton';
import { Touch } from '@/components/Touch';
import { Upgrade } from '@/components/Upgrade';
import { splash } from '@/platform/system/splash';

import { IntroVideo } from './login/IntroVideo';
import { LoginPage, LoginTitle } from './login/LoginPage';
import { Region } from './login/Region';
import { sendCode } from './login/sendCode';

interface State {
  isConsent: boolean;
  /** Calling code without "+". */
  local: string;
}

const AGREEMENT = 'OrbelleAI用户服务协议';

export default class Login extends Component<ScreenProps, State> {
  static readonly STATUS_BAR_THEME = 'light-content';

  override state: State = { isConsent: false, local: '86' };
  private phone = '';

  override componentDidMount() {
    splash.hide();
    const { sysconfig, userinfo } = GOD;
    if (sysconfig.is_show_update && !userinfo.is_check) {
      sysconfig.is_show_update = false;
      void Upgrade.open();
    }
    void RNPermissions.hasPostNotifications();
  }

  private readonly getVerify = () => {
    const { isConsent, local } = this.state;
    const hasFault = findFault([
      [isConsent, `请阅读并同意${AGREEMENT}`],
      [this.phone !== '', '请输入正确的手机号'],
    ]);
    if (hasFault) return;
    sendCode(this.phone, local, (data) => this.props.navigation.navigate('LoginCheck', { data }));
  };

  private readonly pickRegion = () => Region.open((local) => this.setState({ local }));

  private readonly setConsent = (isConsent: boolean) => this.setState({ isConsent });

  private readonly showAgreement = () =>
    this.props.navigation.navigate('RuleView', { title: AGREEMENT, type: 'rule' });

  override render() {
    const { navigation } = this.props;
    const { isConsent, local } = this.state;
    return (
      <LoginPage
        onSubmit={this.getVerify}
        header={
          <HeaderBar
            theme="transparent"
            navigation={navigation}
            leftBar={{ color: tint.white }}
            rightBar={<Icon name="icon-world" size={22} color={tint.white} />}
            rightLabel="语言选择"
            rightOnPress={() => GodComponent.switchLanguage()}
          />
        }
      >
        <View style={styles.head}>
          <LoginTitle title="登录/注册">欢迎加入OrbelleAI！</LoginTitle>
          <IntroVideo />
        </View>
        <FormField
          icon="icon-shouji"
          label="手机号"
          placeholder="请输入手机号"
          type="phone-pad"
          maxLength={20}
          getValue={(phone) => {
            this.phone = phone;
          }}
          addonSuffix={
            <Touch accessibilityLabel="国家和地区" style={styles.region} onPress={this.pickRegion}>
              <Text style={styles.local}>+{local}</Text>
              <Icon name="icon-df-right" size={12} color={tint.faint} />
            </Touch>
          }
        />
        <CheckBox isChecked={isConsent} onChange={this.setConsent}>
          我已阅读并同意
          <Text accessibilityRole="link" style={styles.link} onPress={this.showAgreement}>
            《{AGREEMENT}》
          </Text>
        </CheckBox>
        <MainButton title="同意并继续" onPress={this.getVerify} />
      </LoginPage>
    );
  }
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  region: { flexDirection: 'row', alignItems: 'center', gap: space.tight, padding: space.near },
  local: { fontSize: 15, color: tint.ink },
  link: { color: tint.link },
});
