// The records in `GOD`, with their defaults. Flags keep the type that the server sends.
import type { Told } from '@/utils/shape';

export type ServerFlag = string | number | boolean;

export const defaultUserinfo = {
  uname: '',
  account: '',
  /** Token of the login. */
  session_id: '',
  /** The user's id. */
  username: '',
  name: '',
  nickname: '',
  headimg: '',
  imgsrc: '',
  accountId: '',
  shiming_state: '',
  lilinkfetime: '',
  is_message: '' as ServerFlag,
  is_google: '' as ServerFlag,
  is_email: '' as ServerFlag,
  is_update_password: '' as ServerFlag,
  is_set_trade_password: '' as ServerFlag,
  shop_is_ok: 0 as ServerFlag,
  /** 3: the identity is verified. */
  real_is_ok: 0 as ServerFlag,
  shop_to_url: -1 as ServerFlag,
  is_new_message: 0 as ServerFlag,
  push_sum: 0 as ServerFlag,
  message_user: '',
  phone: '',
  email: '',
  lifetime: '' as ServerFlag,
  /** Review mode: guests and review accounts see the reduced app. */
  is_check: true,
};

export type Userinfo = typeof defaultUserinfo;

/** The user's fields in the answer to a login. */
export const loginFields = {
  session_id: '',
  username: '',
  uname: '',
  phone: '',
  email: '',
  lifetime: '',
  is_message: '',
  is_google: '',
  is_email: '',
  is_update_password: '',
  login_type: '',
  location: '',
  request_url: '',
} as const;

/** The login as the device stores it for the next start. */
export const userLogin = {
  ...loginFields,
  imgsrc: '',
  is_set_trade_password: '',
  is_check: false,
} as const;

export type UserLogin = Told<typeof userLogin>;

/** A column of the AI assistant catalogue. */
export const aiColumn = { parent_id: '', parent_name: '' } as const;

export type AiColumn = Told<typeof aiColumn>;

const systemSettings = {
  team_locked: true,
  assets_locked: true,
  is_show_update: true,
  trade_update_time: 10_000,
  home_update_time: 300_000,
  market_update_time: 60_000,
  stock_update_time: 60_000,
  stock_style_is_red: true,
  search_order: [] as unknown[],
  search_goods: [] as unknown[],
  scale_price_fait: 3,
  scale_price_coin: 3,
  scale_input_fait: 3,
  scale_input_coin: 3,
  column_group: [] as AiColumn[],
  application_list: [] as unknown[],
  keyboard_height: 260,
  im_appkey: '',
  im_agora_id: '',
};

/** Stored settings may contain further keys. */
export type SystemConfig = typeof systemSettings & { [key: string]: unknown };

export const defaultSystemConfig: SystemConfig = systemSettings;

/** The phone's last position; 0 means none. */
export const defaultLocation = {
  latitude: 0,
  longitude: 0,
  address: '',
  lasttime: 0,
  city: '',
  cityCode: '',
  country: '',
  countryCode: '',
  direction: -1 as number | string,
  district: '',
  province: '',
  radius: '' as number | string,
  speed: '' as number | string,
  street: '',
  streetNumber: '',
  buildingId: '',
  buildingName: '',
  streetName: '',
  altitude: '' as number | string,
};

export type LocationRecord = typeof defaultLocation;
