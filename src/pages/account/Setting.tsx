// The menu of account settings.
import { Component } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { Target } from '@/app/routes';
import type { ScreenProps } from '@/app/screen';
import { GodComponent } from '@/components/GodComponent';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { MainButton } from '@/components/buttons/MainButton';
import { MenuRow } from '@/components/rows/MenuRow';
import { Upgrade } from '@/components/Upgrade';

interface State {
  /** The server offers a newer version. */
  update: boolean;
}

export default class Setting extends Component<ScreenProps, State> {
  override state: State = { update: false };

  override componentDidMount() {
    if (!GOD.userinfo.is_check) this.checkVersion();
  }

  private checkVersion() {
    void Upgrade.open(true, null, null, {
      toast: false,
      callback: ({ update }) => {
        this.setState({ update });
        return true;
      },
    });
  }

  private readonly open =
    (...target: Target) =>
    () =>
      this.props.navigation.navigate(...target);

  override render() {
    const isReview = GOD.userinfo.is_check;
    const page = (title: string, type: string, more?: { button: boolean }) => (
      <MenuRow label={title} onPress={this.open('RuleView', { title, type, ...more })} />
    );
    return (
      <View style={styles.page}>
        <HeaderBar centerTitle="账户设置" navigation={this.props.navigation} />
        <ScrollView>
          <View style={styles.group}>
            <MenuRow label="个人信息" onPress={this.open('PersonalSet')} />
            {!isReview && (
              <>
                <MenuRow
                  label="设置/修改支付密码"
                  value="修改"
                  onPress={this.open('UpdateMoneyPass')}
                />
                <MenuRow label="找回支付密码" value="找回" onPress={this.open('FindMoneyPass')} />
              </>
            )}
          </View>
          <View style={styles.group}>
            {page('用户协议', 'rule')}
            {page('隐私政策', 'rule')}
            {page('联系我们', 'contact', { button: false })}
            {page('关于我们', 'about', { button: false })}
          </View>
          {!isReview && (
            <View style={styles.group}>
              <MenuRow label="意见反馈" onPress={this.open('CustomerService')} />
              <MenuRow
                label="版本更新"
                value={
                  <>
                    {this.state.update && (
                      <Icon
                        name="icon-df-dot3"
                        size={12}
                        color="#FF4444"
                        svgProps={{ testID: 'new-version' }}
                      />
                    )}
                    <Text style={styles.version}>{GOD.version}</Text>
                  </>
                }
                onPress={() => void Upgrade.open(true)}
              />
            </View>
          )}
        </ScrollView>
        <MainButton
          title="安全退出"
          color={tint.orange}
          style={styles.button}
          onPress={() => GodComponent.exitLogin()}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  group: { marginTop: space.apart },
  version: { fontSize: 14, color: tint.faint },
  button: { margin: space.edge },
});
