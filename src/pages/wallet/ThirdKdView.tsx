// A web page with the charging stations near the user. It can ask the app to scan the code on a charging gun.
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { tint } from '@/app/look';
import { loadFor } from '@/app/server/ask';
import { WebHeader } from '@/components/web/WebHeader';
import { QRScanner } from '@/components/QRScanner';
import { FirstLoad } from '@/components/screen/FirstLoad';
import { WebScreen } from '@/components/web/WebScreen';
import { MAP_APPS, PAYMENT_APPS } from '@/platform/web/linkRule';
import { isWebAddress } from '@/platform/web/webPage';
import { WebView } from '@/platform/web/WebView';
import { parseJson } from '@/utils/json';
import { read } from '@/utils/shape';

export const chargingPage = { url: '', user_agent: '' } as const;
const opened = { ...chargingPage, title: '' } as const;
const pageMessage = { type: '' } as const;

/** The web page calls `getScancode`, and gets the result through its own function `showCodeResult`. */
const BRIDGE = `window.dadaInfo = {
  getScancode() {
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage('{"type":"onScan"}');
  },
};`;

/** For paying, and for the way to a station. */
const APPS = [...PAYMENT_APPS, ...MAP_APPS];

const COVER_TIME = 300;
const HINT = '如无法加载，请打开GPS并允许访问';
const SCAN = '扫描充电桩枪编码';

interface State {
  url: string;
  user_agent: string;
  /** Used as `key`, so that each visit starts without browser history. */
  visit: number;
  isCovered: boolean;
}

export default class ThirdKdView extends WebScreen<State> {
  private readonly params = read(this.props.route.params, opened);
  override state: State = { ...this.params, visit: 0, isCovered: true };

  private coverTimer?: ReturnType<typeof setTimeout>;

  override componentDidMount() {
    GOD.fn.msg(HINT, 'info');
    if (this.hasPage) void this.getData();
  }

  override componentWillUnmount() {
    clearTimeout(this.coverTimer);
  }

  private get hasPage() {
    return isWebAddress(this.state.url);
  }

  private readonly getData = async () => {
    const wait = GOD.fn.loading.waitForPage();
    const { longitude, latitude } = await GOD.fn.location.get(null, { isNamed: false });
    const place = { lng: String(longitude), lat: String(latitude) };
    const answer = await loadFor(this, 'kd', place, chargingPage, { loading: false });
    wait.end();
    if (answer) this.setState(({ visit }) => ({ ...answer, visit: visit + 1 }));
  };

  private readonly onLoadEnd = () => {
    this.coverTimer ??= setTimeout(() => this.setState({ isCovered: false }), COVER_TIME);
  };

  private readonly onMessage = (text: string) => {
    if (read(parseJson(text), pageMessage).type === 'onScan') this.onScan();
  };

  private readonly onScan = () =>
    void QRScanner.open(
      (text) => {
        if (!text) return GOD.fn.msg('识别失败，请检查二维码是否正确！', 'warning');
        const result = JSON.stringify({ result: text });
        return this.page.current?.run(`showCodeResult(${result}); console.log(Date.now());`);
      },
      { title: SCAN, centerBar: <Text style={styles.caption}>{SCAN}</Text> },
    );

  override render() {
    const { url, user_agent, visit, isCovered } = this.state;
    return (
      <View style={styles.page}>
        <WebHeader
          title={this.params.title}
          onBack={this.onBack}
          onHome={() => void this.getData()}
          onLeave={this.leave}
          onPressBeside={this.leave}
        />
        <View style={styles.body}>
          {this.hasPage ? (
            <WebView
              key={visit}
              ref={this.page}
              uri={url}
              isStranger
              userAgent={user_agent}
              appSchemes={APPS}
              script={BRIDGE}
              acceptsAllOrigins
              onMessage={this.onMessage}
              onLoadEnd={this.onLoadEnd}
            />
          ) : (
            <FirstLoad load={this.getData} />
          )}
          {isCovered && (
            <View style={styles.cover}>
              {this.hasPage && <ActivityIndicator size="large" color={tint.hint} />}
              <Text style={styles.hint}>{HINT}</Text>
            </View>
          )}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: tint.white },
  caption: { fontSize: 14, color: tint.white },
  body: { flex: 1 },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  /** Below the spinner or the retry button. */
  hint: { position: 'absolute', top: '60%', fontSize: 13, color: tint.faint },
});
