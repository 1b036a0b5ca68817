// Confirms that an application was sent. Every way out leads to the page with its progress.
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { MainButton } from '@/components/buttons/MainButton';

export default class MerchantApplicationResult
  extends Component<ScreenProps>
  implements ScreenHooks
{
  static readonly SAFE_VIEW = tint.white;

  private readonly showProgress = () => this.props.navigation.navigate('MerchantApplication');

  onListenerBackHandler() {
    this.showProgress();
    return true;
  }

  override render() {
    return (
      <View style={styles.page}>
        <HeaderBar theme="transparent" leftOnPress={this.showProgress} />
        <View style={styles.message}>
          <Icon name="icon-tijiaochenggong" size={110} color={GOD.Theme.theme} />
          <Text style={styles.title}>提交成功</Text>
          <Text style={styles.text}>您可在“我的”-“商企入驻/商家中心”查看审核进度</Text>
          <Text style={styles.text}>请耐心等待审核</Text>
        </View>
        <MainButton title="确定" style={styles.button} onPress={this.showProgress} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  message: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.near,
    paddingHorizontal: 24,
  },
  title: { marginVertical: space.near, fontSize: 20, fontWeight: '600', color: tint.ink },
  text: { textAlign: 'center', fontSize: 14, lineHeight: 20, color: tint.faint },
  button: { margin: space.edge },
});
