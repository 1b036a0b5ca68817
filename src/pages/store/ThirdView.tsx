// An outside web page inside the app.
import { Component, createRef } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { leavePage, type ScreenHooks, type ScreenProps } from '@/app/screen';
import { WebHeader } from '@/components/header/WebHeader';
import { isWebAddress, type WebViewHandle } from '@/platform/web/webPage';
import { WebView } from '@/platform/web/WebView';
import { read } from '@/utils/shape';

interface State {
  isLoaded: boolean;
}

export default class ThirdView extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly STATUS_BAR_THEME = 'light-content';
  static readonly SAFE_VIEW = tint.white;

  private readonly opened = read(this.props.route.params, { url: '', title: '' });
  override state: State = { isLoaded: false };

  private readonly page = createRef<WebViewHandle>();

  private readonly leave = () => leavePage(this.props.navigation);

  private readonly onBack = () => {
    if (!this.page.current?.goBack()) this.leave();
  };

  onListenerBackHandler = () => {
    this.onBack();
    return true;
  };

  override render() {
    const { url, title } = this.opened;
    return (
      <View style={styles.page}>
        <WebHeader
          title={title}
          onBack={this.onBack}
          onHome={() => this.page.current?.goHome()}
          onLeave={this.leave}
        />
        <View style={styles.body}>
          {isWebAddress(url) ? (
            this.renderPage(url)
          ) : (
            <Text style={styles.hint}>无法打开该网页</Text>
          )}
        </View>
      </View>
    );
  }

  private renderPage(url: string) {
    return (
      <>
        <WebView
          ref={this.page}
          uri={url}
          isStranger
          onLoadEnd={() => this.setState({ isLoaded: true })}
        />
        {!this.state.isLoaded && <ActivityIndicator color={tint.hint} style={styles.waiting} />}
      </>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  body: { flex: 1 },
  waiting: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  hint: { marginTop: '40%', textAlign: 'center', fontSize: 14, color: tint.faint },
});
