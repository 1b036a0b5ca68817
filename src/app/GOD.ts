// The app-wide context: one object for the whole run, available everywhere as `GOD`.
import { settings } from '@/platform/settings';
import { getAppBarHeight, getAppStatusHeight, windowSize } from '@/platform/layout/window';

import { expo } from '../../app.json';
import { API_HOST, type HttpHost } from './server/actionTable';
import { fn } from './fn';
import type { LanguagePack } from './language/lookUp';
import { zhPack } from './language/zh';
import {
  defaultLocation,
  defaultSystemConfig,
  defaultUserinfo,
  type LocationRecord,
  type SystemConfig,
  type Userinfo,
} from './records';
import type { Target } from './routes';
import { ownedByUser } from './session/ownership';
import { store } from './store';
import { defaultTheme, type Theme } from './theme';

export interface NavigationHandle {
  navigate(...target: Target): void;
  getCurrentRoute?(): { key: string } | undefined;
}

/** The server sends these settings of the object store and of the chat service. */
const noStore = {
  ossAccessKeyId: '',
  ossAccessKeySecret: '',
  ossEndpoint: '',
  ossRegion: '',
  ossBucket: '',
  ossHost: '',
};
/**
 * Holds just the keys to blank: `reset` copies it over `GOD.IM`, so a key missing here would keep
 * the previous user's value.
 */
const noChat = { appkey: '', agora_id: '' };

/**
 * Measured once, when this module is evaluated. The static fields below copy the numbers and don't
 * follow a later change by themselves.
 */
const statusBarHeight = getAppStatusHeight();
const headerBarHeight = getAppBarHeight(false);
const size = windowSize();

class GodCls {
  static readonly version = expo.version;
  static http_host: HttpHost = { ...API_HOST };
  static debug = false;
  static readonly store = store;
  static readonly GET_REQUEST_KEY = `sys-request-key-${expo.version}`;
  /** The device's unique id. */
  static device = '';

  static APP_STATUSBAR_HEIGHT = statusBarHeight;
  static readonly APP_HEADERBAR_HEIGHT = headerBarHeight;
  /**
   * A sum taken once: with heights of 24 and 56 it stays 80, even if `APP_STATUSBAR_HEIGHT` is set
   * to 30 later.
   */
  static APP_TOP_HEIGHT = statusBarHeight + headerBarHeight;
  static WIN_WIDTH = size.width;
  static WIN_HEIGHT = size.height;
  static readonly SAFE_INSETS = { top: statusBarHeight, left: 0, right: 0, bottom: 0 };

  static Theme: Theme = defaultTheme;
  static defaultLanguage = 'zh';
  static languageList: Record<string, string> = { zh: '简体中文', en: 'English', ko: '한국인' };
  static languageValue: Record<string, LanguagePack> = { zh: zhPack, en: zhPack, ko: zhPack };

  static readonly PUSH_TAG = { PING: 'ping', OPEN_INIT: 'init', CHAT_MESSAGE: 'chat_message' };
  /**
   * `readonly` fixes the object, not its fields: `reset` overwrites the store's settings in place
   * and leaves `open` as it is.
   */
  static readonly OSS = { open: true, ...noStore };
  static readonly MapAppKey = { service: settings.mapKey, android: '', ios: '' };
  static readonly Payer = { alipay: settings.alipay, wechatpay: settings.wechatpay };
  static readonly IM = { ...noChat };

  static readonly location: LocationRecord = { ...defaultLocation };
  /** Name of the focused screen. */
  static routeName = '';
  static navigationRef: NavigationHandle | null = null;
  /**
   * Replaced as a whole on reset, so read it through `GOD` each time; a kept reference would still
   * show the previous user.
   */
  static userinfo: Userinfo = { ...defaultUserinfo };
  static readonly sysconfig: SystemConfig = { ...defaultSystemConfig };

  static readonly fn = fn;
  static readonly im = { chatGetMsg() {} };
}

declare global {
  var GOD: typeof GodCls;
}

// If the global already exists, it stays with its state, and another evaluation of this module
// doesn't replace it.
globalThis.GOD ??= GodCls;

ownedByUser({
  reset() {
    GOD.userinfo = { ...defaultUserinfo };
    Object.assign(GOD.OSS, noStore);
    Object.assign(GOD.IM, noChat);
    const { sysconfig } = GOD;
    // The keyboard's height belongs to the phone, not to the user.
    const { keyboard_height } = sysconfig;
    // Emptied first, since assigning the defaults wouldn't remove keys that they lack. The object
    // itself stays, so references to it see the reset values.
    for (const name of Object.keys(sysconfig)) delete sysconfig[name];
    Object.assign(sysconfig, defaultSystemConfig, { keyboard_height });
    // Runs after the defaults are back, so that it gets the default instead of the previous user's
    // value.
    fn.switchThemeStokeColor(sysconfig.stock_style_is_red);
  },
});
