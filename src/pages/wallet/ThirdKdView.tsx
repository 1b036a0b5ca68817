// The page of the charging stations around the user. It can ask the app to scan the code on a charging gun.
import { Component, createRef } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';

import { space, tint } from '@/app/look';
import type { ScreenHooks, ScreenProps } from '@/app/screen';
import { ask } from '@/app/server/ask';
import { HeaderBar } from '@/components/header/HeaderBar';
import { Icon } from '@/components/icon';
import { QRScanner } from '@/components/QRScanner';
import { isWebAddress, type WebViewHandle } from '@/platform/web/webPage';
import { WebView } from '@/platform/web/WebView';
import { parseJson } from '@/utils/json';
import { read } from '@/utils/shape';

export const chargingPage = { url: '', user_agent: '' } as const;
const opened = { ...chargingPage, title: '' } as const;
const pageMessage = { type: '' } as const;

/** What the page calls to have a code scanned. It hears of the result by its own function `showCodeResult`. */
const BRIDGE = `window.dadaInfo = {
  getScancode() {
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage('{"type":"onScan"}');
  },
};`;

const RED = '#E14B4A';
const COVER_TIME = 300;
const HINT = '如无法加载，请打开GPS并允许访问';
const SCAN = '扫描充电桩枪编码';

interface State {
  url: string;
  user_agent: string;
  /** Each starts with a page that has nothing before it. */
  visit: number;
  isCovered: boolean;
}

export default class ThirdKdView extends Component<ScreenProps, State> implements ScreenHooks {
  static readonly STATUS_BAR_THEME = 'light-content';
  static readonly SAFE_VIEW = tint.white;

  private readonly params = read(this.props.route.params, opened);
  override state: State = { ...this.params, visit: 0, isCovered: true };

  private readonly page = createRef<WebViewHandle>();
  private coverTimer?: ReturnType<typeof setTimeout>;

  override componentDidMount() {
    GOD.fn.msg(HINT, 'info');
    void this.getData();
  }

  override componentWillUnmount() {
    clearTimeout(this.coverTimer);
  }

  private readonly getData = async () => {
    const { longitude, latitude } = await GOD.fn.location.get();
    const place = { lng: String(longitude), lat: String(latitude) };
    const answer = await ask('kd', place, chargingPage, { owner: this });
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

  private readonly leave = () => this.props.navigation.goBack();

  private readonly onBack = () => {
    if (!this.page.current?.goBack()) this.leave();
  };

  onListenerBackHandler = () => {
    this.onBack();
    return true;
  };

  override render() {
    const { url, user_agent, visit, isCovered } = this.state;
    const side = { width: GOD.APP_HEADERBAR_HEIGHT, height: GOD.APP_HEADERBAR_HEIGHT };
    const button = (label: string, name: string, onPress: () => void) => (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label}
        style={[styles.button, side]}
        onPress={onPress}
      >
        <Icon name={name} size={18} color={tint.white} />
      </Pressable>
    );
    return (
      <View style={styles.page}>
        <HeaderBar
          theme={RED}
          border={false}
          barFlex={[1, 1, 1]}
          leftBarStyle={styles.left}
          leftBar={
            <View style={styles.buttons}>
              {button('返回', 'icon-left', this.onBack)}
              {button('首页', 'icon-home1', () => void this.getData())}
              <Pressable style={styles.rest} tabIndex={-1} onPress={this.leave} />
            </View>
          }
          centerTitle={this.params.title}
          centerTitleStyle={styles.title}
          rightBar={<Icon name="icon-diy-logo" size={26} color={tint.white} />}
          rightLabel="退出"
          rightOnPress={this.leave}
        />
        <View style={styles.body}>
          {isWebAddress(url) && (
            <WebView
              key={visit}
              ref={this.page}
              uri={url}
              userAgent={user_agent}
              script={BRIDGE}
              onMessage={this.onMessage}
              onLoadEnd={this.onLoadEnd}
            />
          )}
          {isCovered && (
            <View style={styles.cover}>
              <ActivityIndicator size="large" color={tint.hint} />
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
  left: { paddingLeft: 0 },
  buttons: { width: '100%', flexDirection: 'row' },
  button: { alignItems: 'center', justifyContent: 'center' },
  rest: { flex: 1 },
  title: { color: tint.white },
  caption: { fontSize: 14, color: tint.white },
  body: { flex: 1 },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.apart,
    pointerEvents: 'none',
  },
  hint: { fontSize: 13, color: tint.faint },
});
