// An outside web page inside the app.
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { WebHeader } from '@/components/web/WebHeader';
import { WebScreen } from '@/components/web/WebScreen';
import { PAYMENT_APPS } from '@/platform/web/linkRule';
import { isWebAddress } from '@/platform/web/webPage';
import { WebView } from '@/platform/web/WebView';
import { read } from '@/utils/shape';

interface State {
  isLoaded: boolean;
}

export default class ThirdView extends WebScreen<State> {
  static readonly SUBJECT = 'url';

  private readonly opened = read(this.props.route.params, { url: '', title: '' });
  override state: State = { isLoaded: false };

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
          appSchemes={PAYMENT_APPS}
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
