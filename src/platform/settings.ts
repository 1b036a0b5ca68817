// Settings of a build. Each has a default that suits the sandbox.
const env = {
  apiHost: process.env.EXPO_PUBLIC_API_HOST,
  signSalt: process.env.EXPO_PUBLIC_SIGN_SALT,
  mapKey: process.env.EXPO_PUBLIC_MAP_KEY,
  platformName: process.env.EXPO_PUBLIC_PLATFORM_NAME,
  introVideo: process.env.EXPO_PUBLIC_INTRO_VIDEO,
  firstTradePassword: process.env.EXPO_PUBLIC_FIRST_TRADE_PASSWORD,
  alipayAppId: process.env.EXPO_PUBLIC_ALIPAY_APPID,
  wechatAppId: process.env.EXPO_PUBLIC_WECHAT_APPID,
  wechatMiniProgramId: process.env.EXPO_PUBLIC_WECHAT_MPID,
  wechatUniversalLink: process.env.EXPO_PUBLIC_WECHAT_UNIVERSAL_LINK,
};

const SANDBOX = 'http://127.0.0.1:4100';

/** A browser build without a host of its own talks to the server that it came from. */
const ownOrigin = () => (typeof location === 'undefined' ? '' : (location.origin ?? ''));

const apiHost = (env.apiHost || ownOrigin() || SANDBOX).replace(/\/+$/, '');

export const settings = {
  apiHost,
  signSalt: env.signSalt || 'orbelle-sandbox-salt:0123456789-abcdefghijklmnopqrstuv',
  mapKey: env.mapKey || 'sandboxmapkey0123456789abcdefghi',
  /** The server knows "android" and "ios" only; a browser goes as one of them. */
  browserPlatformName: env.platformName === 'ios' ? ('ios' as const) : ('android' as const),
  /** The film about the app on the login screen. */
  introVideo: env.introVideo || `${apiHost}/video/intro.mp4`,
  /** The server takes it as the old payment password of an account that has none. */
  firstTradePassword: env.firstTradePassword || '000000',
  alipay: { appid: env.alipayAppId || '' },
  wechatpay: {
    appid: env.wechatAppId || '',
    mpid: env.wechatMiniProgramId || '',
    universalLink: env.wechatUniversalLink || '',
  },
};
