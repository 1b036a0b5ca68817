// The functions that all features call as `GOD.fn`.
import { forgive } from '@/platform/system/faults';
import { clipboard } from '@/platform/system/clipboard';
import { deviceId, isAndroid, isIos } from '@/platform/system/device';
import { keyboard } from '@/platform/keyboard/keyboard';
import { loading as loadingLayer, toast, type ToastType } from '@/platform/overlay/layers';
import { anyParams } from '@/utils/path';
import { imageThumb } from '@/utils/picture';
import { readOver } from '@/utils/shape';

import { Db } from './storage/Db';
import { GodContext } from './GodContext';
import { type LanguagePack, lookUp } from './language/lookUp';
import { getLocal, startLocating, stopLocating, updateLocation } from './location/LocationService';
import { defaultLocation, type LocationRecord, type SystemConfig } from './records';
import { stockColors } from './theme';
import { ToastOverlay, type ToastOverlayOptions } from './ToastOverlay';
import { CacheHookStore, RedPackMap } from './session/userStores';

export type MessageLook = ToastType | '';
export type MessagePosition = 'top' | 'center' | 'bottom' | number;

const BELOW_HEADER = 10;
const ABOVE_BOTTOM = -70;

export const getLang = (key: unknown, args?: unknown, strict?: unknown) =>
  lookUp(GOD.languageValue, GOD.defaultLanguage, key, args, strict);

/** Texts that begin with "lang." are keys of the language pack. */
const translated = (text: unknown) => {
  const plain = String(text ?? '');
  return plain.startsWith('lang.') ? getLang(plain.slice('lang.'.length)) : plain;
};

function offsetOf(position: MessagePosition) {
  if (typeof position === 'number') return position;
  if (position === 'center') return 0;
  return position === 'bottom' ? ABOVE_BOTTOM : GOD.APP_TOP_HEIGHT + BELOW_HEADER;
}

function msg(
  text: unknown,
  type: MessageLook = '',
  position: MessagePosition = 'top',
  overlay: boolean | Partial<ToastOverlayOptions> = false,
) {
  if (overlay !== false) {
    ToastOverlay.show(translated(text), type, overlay === true ? {} : overlay);
    return undefined;
  }
  return toast.show(translated(text), { type: type || 'none', offset: offsetOf(position) });
}

/** Key of the page in front. */
const frontPage = () => GOD.navigationRef?.getCurrentRoute?.()?.key ?? null;

const loading = {
  /** Shows the loading layer until this wait ends, even if other code calls `hide`. */
  wait: (text?: string, isLasting?: boolean) => loadingLayer.wait(translated(text), isLasting),
  /** Shows the loading layer while the page in front loads; the user can still use and leave the page. */
  waitForPage: () => loadingLayer.waitForPage(frontPage()),
  /** Called after each navigation, since the layer of a loading page is shown only over that page. */
  followPage: () => loadingLayer.turnTo(frontPage()),
  show: (text?: string) => loadingLayer.show(translated(text)),
  hide: () => loadingLayer.hide(),
  process: (percent: number) => loadingLayer.process(percent),
};

function copy(value: unknown, message?: string) {
  const text = String(value ?? '');
  if (!value || text === '--') return false;
  clipboard.setText(text).then(
    () => msg(message || 'lang.system.sys_copy_success', 'success'),
    () => {},
  );
  return undefined;
}

function isLogin(redirect = true, showsMessage = true) {
  if (GOD.userinfo.username && GOD.userinfo.session_id) return true;
  if (redirect === false) return false;
  if (showsMessage) msg('lang.system.not_login_tips', 'warning');
  GodContext.ContextRef.signOut(() => GOD.navigationRef?.navigate('Login'));
  return false;
}

function isReal(redirect = true, showsMessage = true) {
  if (Number(GOD.userinfo.real_is_ok) === 3) return true;
  if (showsMessage) msg('lang.system.auth_title', 'info');
  if (redirect !== false) GOD.navigationRef?.navigate('Authentication');
  return false;
}

/** Applies the settings at once and stores them. Returns all stored settings. */
function config(settings: Partial<SystemConfig>): Promise<Partial<SystemConfig>> {
  for (const [key, value] of Object.entries(settings)) GOD.sysconfig[key] = value ?? '';
  return Db.update('systemConfig', settings);
}

function switchThemeStokeColor(isRed: boolean) {
  GOD.Theme = { ...GOD.Theme, STOCK_IS_RED: isRed, ...stockColors(isRed) };
}

let isKeyboardWatched = false;

function rememberKeyboardHeight() {
  if (isKeyboardWatched) return;
  isKeyboardWatched = true;
  keyboard.onHeight((height) => {
    if (height > 0) config({ keyboard_height: height }).catch(forgive('settings'));
  });
}

const isFilled = (value: unknown) =>
  typeof value === 'object' && value !== null && Object.keys(value).length > 0;

/** Load the stored state at the start, in this order. */
const loads: readonly (() => Promise<void>)[] = [
  async () => {
    GOD.device = await deviceId();
  },
  async () => {
    const language = await Db.get<string>('defaultLanguage');
    if (language) GOD.defaultLanguage = language;
  },
  async () => {
    const packs = await Db.get<{
      data?: Record<string, LanguagePack>;
      list?: Record<string, string>;
    }>('language');
    if (packs && isFilled(packs.data) && isFilled(packs.list)) {
      GOD.languageList = packs.list!;
      GOD.languageValue = packs.data!;
    }
  },
  async () => {
    const settings = await Db.get<Partial<SystemConfig>>('systemConfig');
    if (!settings) return;
    for (const [key, value] of Object.entries(settings)) {
      GOD.sysconfig[key] = value ?? GOD.sysconfig[key] ?? '';
    }
    switchThemeStokeColor(GOD.sysconfig.stock_style_is_red ?? true);
  },
  async () => {
    const position = await Db.get('geo-location');
    Object.assign(GOD.location, readOver(position, defaultLocation, GOD.location));
  },
  () => CacheHookStore.init(),
  () => RedPackMap.init(),
];

async function loadInitialize() {
  // If one record can't be read, the others still load.
  for (const load of loads) await load().catch(forgive('stored record'));
  rememberKeyboardHeight();
  return true;
}

export const fn = {
  params: <T>(source: unknown, path: string, fallback: T) => anyParams(source, path, fallback),
  toast: (text: unknown) => {
    toast.show(translated(text));
  },
  msg,
  loading,
  frontPage,
  lang: getLang,
  config,
  copy,
  platformIsIos: () => isIos,
  platformIsAndroid: () => isAndroid,
  getResourceUri: (path: string) => (isIos ? path.replace('file://', '') : path),
  location: {
    get: getLocal,
    set: updateLocation,
    start: (callback?: (position: LocationRecord) => void) => startLocating(callback),
    stop: stopLocating,
  },
  thumb: imageThumb,
  switchThemeStokeColor,
  isLogin,
  isReal,
  loadInitialize,
};
