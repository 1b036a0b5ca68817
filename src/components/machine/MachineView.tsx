// The human-verification check: the provider's web page, and a button that confirms its result.
import { Component, createRef, type ReactNode } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';

import { space, tint } from '@/app/look';
import type { WebViewHandle } from '@/platform/web/webPage';
import { WebView } from '@/platform/web/WebView';

import { Icon } from '../icon';
import { Touch } from '../Touch';
import { WidgetPalette } from '../WidgetPalette';
import {
  type CheckPage,
  CONTINUING_TYPE,
  fetchCheckPage,
  type MachineCallbackOptions,
  type PageMessage,
  readPageMessage,
  resultOf,
  withParams,
} from './checkPage';

export interface CheckButton {
  callback(): void;
  /** True after the first message of the page: the button can be pressed. */
  isStart: boolean;
}

export interface MachineViewProps extends Partial<CheckPage> {
  /** Loads the page as soon as the view appears. */
  autoStart?: boolean;
  showButton?: boolean;
  showClose?: boolean;
  showRefresh?: boolean;
  /** The title of the button, or a function that renders another button. */
  button?: string | ((button: CheckButton) => ReactNode);
  autoLoading?: boolean;
  /** Called with each result. Further presses are ignored until its promise settles. */
  callback?: (result: MachineCallbackOptions) => Promise<unknown>;
  close?: () => void;
  style?: StyleProp<ViewStyle>;
}

interface State extends CheckPage {
  errorMsg: string;
  isStart: boolean;
  isBusy: boolean;
  isCovered: boolean;
}

/** The server's refusal: its text, or the whole answer. */
export type Refusal = string | { msg?: string | null; data?: unknown } | null | undefined;

const colors = WidgetPalette.Machine;
const COVER_TIME = 300;
const CONTINUE_CODE = 400;

export class MachineView extends Component<MachineViewProps, State> {
  override state: State = {
    robot_url: this.props.robot_url ?? '',
    robot_type: this.props.robot_type ?? '',
    errorMsg: '',
    isStart: false,
    isBusy: true,
    isCovered: true,
  };

  private readonly page = createRef<WebViewHandle>();
  private message: PageMessage | null = null;
  private coverTimer: ReturnType<typeof setTimeout> | undefined;
  private isReporting = false;
  private isGone = false;

  override componentDidMount() {
    if (this.props.autoStart) void this.refresh();
    else this.setState({ isBusy: false });
  }

  override componentWillUnmount() {
    this.isGone = true;
    clearTimeout(this.coverTimer);
  }

  /** Loads a new page. */
  async refresh() {
    this.setState({ isBusy: true });
    const { robot_url, robot_type } = await fetchCheckPage();
    if (this.isGone) return;
    this.message = null;
    this.setState({
      robot_url: robot_url && withParams(robot_url, { t: Date.now() }),
      robot_type,
      errorMsg: robot_url ? '' : GOD.fn.lang('system.machine.t4'),
      isStart: false,
      isBusy: false,
    });
  }

  /** Returns true if the page can continue after the refusal, instead of restarting. */
  canContinue(refusal?: Refusal) {
    const { data } = typeof refusal === 'string' ? { data: null } : (refusal ?? {});
    return this.state.robot_type === CONTINUING_TYPE && data === CONTINUE_CODE;
  }

  /** Called when the server has refused the request: the check continues or restarts. */
  reset(refusal?: Refusal) {
    const msg = typeof refusal === 'string' ? refusal : refusal?.msg;
    const { robot_url, errorMsg } = this.state;
    const failed = { isStart: false, errorMsg: msg || errorMsg };
    if (this.canContinue(refusal)) {
      this.page.current?.post(JSON.stringify({ action: 'continue' }));
      this.setState(failed);
      return;
    }
    this.message = null;
    this.setState({ ...failed, robot_url: robot_url && withParams(robot_url, { t: Date.now() }) });
  }

  private readonly onLoadEnd = () => {
    clearTimeout(this.coverTimer);
    this.coverTimer = setTimeout(() => this.setState({ isCovered: false }), COVER_TIME);
  };

  private readonly onMessage = (text: string) => {
    const message = readPageMessage(text);
    if (!message) return;
    if (message.type === 'success' && this.state.robot_type === CONTINUING_TYPE) {
      this.page.current?.post(JSON.stringify({ action: 'nvc-success' }));
    }
    this.message = message;
    // The first message of a restarted page must not hide the reason of the refusal.
    const { errorMsg } = this.state;
    this.setState({ isStart: true, errorMsg: message.type === 'success' ? '' : errorMsg });
  };

  private readonly confirm = async () => {
    if (this.isReporting) return;
    if (!this.state.isStart) {
      GOD.fn.msg('lang.system.machine.t8', 'warning');
      return;
    }
    const result = resultOf(this.message, this.state.robot_type);
    if (!result) {
      this.message = null;
      this.setState({ errorMsg: GOD.fn.lang('system.machine.t4') });
      return;
    }
    const { autoLoading = true, callback } = this.props;
    const wait = autoLoading ? GOD.fn.loading.wait('lang.system.machine.t6') : null;
    this.isReporting = true;
    try {
      await callback?.(result);
    } finally {
      wait?.end();
      this.isReporting = false;
    }
  };

  override render() {
    const { showClose = true, showRefresh = true, close, style } = this.props;
    const { robot_url, errorMsg, isBusy, isCovered } = this.state;
    return (
      <View style={[styles.box, style]}>
        <View style={styles.head}>
          <View style={styles.headButton}>
            {showRefresh && (
              <Touch
                style={styles.headButton}
                accessibilityLabel="刷新"
                disabled={isBusy}
                onPress={() => this.refresh()}
              >
                <Icon name="icon-df-refresh" size={24} color={colors.resetIconColor} />
              </Touch>
            )}
          </View>
          <Icon
            name="icon-diy-logo-en"
            width={140}
            height={21}
            color={tint.white}
            style={styles.logo}
          />
          <View style={styles.headButton}>
            {showClose && (
              <Touch style={styles.headButton} accessibilityLabel="关闭" onPress={close}>
                <Icon name="icon-df-close2" size={24} color={colors.closeIconColor} />
              </Touch>
            )}
          </View>
        </View>
        <View style={[styles.page, isBusy && styles.waiting]}>
          {robot_url !== '' && (
            <WebView
              key={robot_url}
              ref={this.page}
              uri={robot_url}
              isScrollable={false}
              onMessage={this.onMessage}
              onLoadEnd={this.onLoadEnd}
            />
          )}
          {isCovered && robot_url !== '' && (
            <View style={styles.cover}>
              <ActivityIndicator size="large" color={colors.activityIndicatorColor} />
            </View>
          )}
        </View>
        <Text numberOfLines={1} style={styles.error}>
          {errorMsg}
        </Text>
        <View style={isBusy && styles.waiting}>{this.renderButton()}</View>
        {isBusy && (
          <View style={styles.veil}>
            <View style={styles.veilBox}>
              <ActivityIndicator size="large" color={colors.activityIndicatorColor2} />
            </View>
          </View>
        )}
      </View>
    );
  }

  private renderButton() {
    const { button = 'system.machine.t5', showButton = true } = this.props;
    const { isStart } = this.state;
    if (typeof button === 'function') return button({ callback: this.confirm, isStart });
    if (!showButton) return null;
    return (
      <Touch
        style={[styles.button, { backgroundColor: isStart ? colors.touch2 : colors.touchBg }]}
        onPress={this.confirm}
      >
        <Text style={styles.buttonText}>{GOD.fn.lang(button)}</Text>
      </Touch>
    );
  }
}

const HEAD = 50;

const styles = StyleSheet.create({
  box: {
    height: 260,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: colors.main,
  },
  head: {
    height: HEAD,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.machineHead,
  },
  headButton: { width: HEAD, height: HEAD, alignItems: 'center', justifyContent: 'center' },
  logo: { opacity: 0.1 },
  page: { flex: 1, backgroundColor: colors.webViewBg },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.loadWrap,
    pointerEvents: 'none',
  },
  error: {
    height: 18,
    lineHeight: 18,
    paddingHorizontal: space.apart,
    textAlign: 'center',
    fontSize: 12,
    color: colors.machineTryText,
  },
  button: {
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.machineBottom,
  },
  buttonText: { fontSize: 15, fontWeight: 'bold', color: colors.touchText },
  waiting: { pointerEvents: 'none' },
  /** Touches go through to the close button: the user can leave while the page loads. */
  veil: {
    ...StyleSheet.absoluteFill,
    pointerEvents: 'none',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,.25)',
  },
  veilBox: {
    width: 100,
    height: 100,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,.5)',
  },
});
