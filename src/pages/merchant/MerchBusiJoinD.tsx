// The code for the identity check in WeChat that a payment contract requires.
import { Component } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenProps } from '@/app/screen';
import { oneAtATime } from '@/app/session/oneAtATime';
import { HeaderBar } from '@/components/header/HeaderBar';
import { ImageUri } from '@/components/media/ImageUri';
import { saveMedia } from '@/components/media/saveMedia';
import { HintLine } from '@/components/form/HintLine';
import { MainButton } from '@/components/buttons/MainButton';
import { RNTabView } from '@/components/tabs/RNTabView';
import { read } from '@/utils/shape';

export default class MerchBusiJoinD extends Component<ScreenProps> {
  private readonly opened = read(this.props.route.params, { wechat_check_url: '', tips4: '' });

  private readonly save = oneAtATime(async () => {
    const { wechat_check_url } = this.opened;
    if (wechat_check_url) await saveMedia(wechat_check_url, 'png');
  });

  override render() {
    return (
      <View style={styles.page}>
        <HeaderBar navigation={this.props.navigation} centerTitle="收款签约实名授权" />
        <RNTabView
          tabBarContainerStyle={styles.tabs}
          scene={{ 0: { title: '微信实名授权', scene: this.renderCode() } }}
        />
      </View>
    );
  }

  private renderCode() {
    const { wechat_check_url, tips4 } = this.opened;
    return (
      <ScrollView contentContainerStyle={styles.content}>
        <HintLine text={tips4 || '请使用微信扫描下方二维码，完成实名授权'} />
        {wechat_check_url !== '' && (
          <View style={styles.card}>
            <ImageUri
              source={{ uri: wechat_check_url }}
              auto="height"
              resizeMode="contain"
              accessibilityLabel="微信实名授权二维码"
              style={styles.code}
            />
          </View>
        )}
        <MainButton title="保存到手机" style={styles.save} onPress={this.save} />
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.panel },
  tabs: { backgroundColor: tint.white },
  content: { flexGrow: 1, gap: space.apart, padding: space.apart },
  card: { padding: space.edge, borderRadius: 12, backgroundColor: tint.white },
  /** Square until the picture's proportions are known. */
  code: { width: '100%', aspectRatio: 1 },
  save: { marginTop: 'auto' },
});
