// Renders all screens with the phone's components and the sandbox's answers. Finds faults that browsers ignore, such as a
// text outside of `Text`, or a button that screen readers miss.
import '@/app/GOD';
import { act, render, screen } from '@testing-library/react-native';

import type { LazyScreen } from '@/app/navigation/lazyScreen';
import { mainRoutes } from '@/app/navigation/MainGroup';
import type { RouteName, Routes } from '@/app/routes';
import type { ScreenNavigation } from '@/app/screen';
import { Http } from '@/app/server/Http';

import { loadFeatures } from '../../sandbox/server/features';
import { type Call, Refusal, toAnswer, type UserCall } from '../../sandbox/server/protocol';
import { ACCOUNTS, users } from '../../sandbox/world/users';

// These modules need native code, which Jest does not have.
jest.mock('react-native-webview', () => {
  const { View } = jest.requireActual('react-native');
  return { __esModule: true, default: View, WebView: View };
});
jest.mock('expo-media-library', () => ({ Album: class {}, Asset: class {} }));
jest.mock('expo-audio', () => ({ IOSOutputFormat: {}, AudioQuality: {} }));
jest.mock('expo-intent-launcher', () => ({}));
jest.mock('expo-video', () => ({
  useVideoPlayer: () => ({ addListener: () => ({ remove() {} }), play() {}, pause() {} }),
  VideoView: jest.requireActual('react-native').View,
}));
jest.mock('react-native-agora', () => ({}));
jest.mock('react-native-compressor', () => ({}));
jest.mock('qr', () => ({ encodeQR: () => [[true]] }));
jest.mock('qr/decode.js', () => ({}));

// Phones have WebSocket, Node may not. This replacement never connects.
globalThis.WebSocket ??= class {
  send() {}
  close() {}
} as never;

const BANK = { data: { name: '交通银行', number: '03010000' }, type: 'D' };
const [group_number, user_id] = ['90002', '100357'];

/** The screens that can't open without params. */
type Needy = {
  [Name in RouteName]: undefined extends Routes[Name] ? never : Name;
}[RouteName];

/** Only guests can open this screen, from the sign-in screen. */
type Guests = 'LoginCheck';

/** Params of the screens. */
const OPENED: { [Name in RouteName]?: Routes[Name] } & {
  [Name in Exclude<Needy, Guests>]: Routes[Name];
} = {
  RuleView: { title: '用户协议', type: 'user' },
  NewsDetail: { number: '900' },
  AiChat: { number: '', data: { nickname: '小欧' } },
  AIPicDetails: { number: '1', type: 'text', tips: '' },
  DynamicReleaseAddress: { address: '', data: {} },
  BankOutBind: BANK,
  BankPayerBind: BANK,
  DepositRecord: { coin: 'USDT' },
  ChatRoom: { room_id: group_number, room_mode: 'group' },
  FriendInformation: { user_id },
  FriendSetInfo: { user_id },
  FriendAdd: { user_id: '100202' },
  ChatGroupInfo: { group_number },
  ChatGroupInfoCode: { group_number },
  ChatGroupJoinCode: { group_number },
  ChatGroupInfoNoticeList: { group_number },
  ChatGroupInfoNotice: { group_number, add: true },
  ChatGroupInfoUser: { group_number },
  ChatGroupUserManger: { group_number, add: true },
  ChatMsgRecord: { group_number },
  DynamicDetails: { number: '30002' },
  OthersHome: { user_id },
  OthersHomeList: { type: 'ask' },
  OthersHomeLike: { type: 'like' },
  MallSearchList: { name: '', industry: '', word: '杯' },
  CommodityDetails: { number: '70001' },
  OrderChecked: { type: 'goods', shop: [{ goods: '70001', sum: 2 }] },
  OrderDetails: { number: 'M500205' },
  Store: { number: '6101' },
  StoreParticulars: { number: '6101' },
  MerchantDetailOnline: { number: '6127' },
  ThirdGoodsDetails: { number: '90001', platform: 'selected' },
  ThirdView: { url: 'https://orbelle.example/' },
  MerchantApplicationFirst: { applyType: 2 },
  MerchantApplicationSecond: { applyType: 2, info: {} },
  MerchantApplicationThirdly: { applyType: 2, info: {} },
  MerchBusiJoinB: { data: {} },
  MerchBusiJoinC: { data: {} },
  ManagerOrderDetail: { number: 'M500101' },
  GoodsManager: { type: 'shop' },
  VideoDetail: { number: 'V1001' },
  VideoPlay: { number: 'V1001' },
  VideoBuy: { number: 'V1001' },
  MerchBusiJoinD: { wechat_check_url: '', tips4: '' },
};

const lin = ACCOUNTS[0];
const { actions, guestActions } = loadFeatures();
const handlers: typeof actions = { ...(guestActions as typeof actions), ...actions };

/** Answers a request with the sandbox's handlers, without a network. */
async function answer(alias: string, fields: Record<string, unknown> = {}) {
  const action = alias.slice(1);
  const sent = Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, String(value ?? '')]),
  );
  const call = {
    action,
    fields: sent,
    field: (name: string) => sent[name] ?? '',
    files: [],
    user: users().get(lin.id)!,
    origin: 'http://sandbox',
  } as Partial<Call> as UserCall;
  const { code, msg, data } = await Promise.resolve(call)
    .then(handlers[action]!)
    .then(toAnswer)
    .catch((fault: unknown) => {
      if (!(fault instanceof Refusal)) throw fault;
      return { code: fault.code, msg: fault.message, data: [] };
    });
  return { success: code === 5000, data: JSON.parse(JSON.stringify({ code, msg, data })) };
}

const navigation: ScreenNavigation = {
  ...(Object.fromEntries(
    ['navigate', 'replace', 'push', 'goBack', 'pop', 'dispatch'].map((name) => [name, jest.fn()]),
  ) as unknown as ScreenNavigation),
  isFocused: () => true,
  addListener: () => () => {},
  getState: () => ({ type: 'stack', routes: [] }),
};

type Node = NonNullable<ReturnType<typeof screen.toJSON>>;

/** Returns texts outside of `Text`, which make the app crash on phones. */
function strayTexts(drawn: Node | string | null, parent = ''): string[] {
  if (drawn === null) return [];
  if (Array.isArray(drawn)) return drawn.flatMap((each: Node) => strayTexts(each, parent));
  if (typeof drawn === 'string') return /Text$|TextInput/.test(parent) ? [] : [drawn];
  return (drawn.children ?? []).flatMap((child) => strayTexts(child, drawn.type));
}

const nameOf = (drawn: Exclude<Node, unknown[]> | string): string =>
  typeof drawn === 'string'
    ? drawn
    : (drawn.props.accessibilityLabel ?? (drawn.children ?? []).map(nameOf).join(''));

/** Returns buttons without a name, and those inside an accessible view, where an iPhone's screen reader finds nothing. */
function lostButtons(drawn: Node | string | null, isWithin = false): string[] {
  if (drawn === null || typeof drawn === 'string') return [];
  if (Array.isArray(drawn)) return drawn.flatMap((each: Node) => lostButtons(each, isWithin));
  const { accessible, accessibilityRole, onClick } = drawn.props;
  const isButton = accessible !== false && (onClick || accessibilityRole === 'link');
  const name = nameOf(drawn);
  const isHolder = isWithin || (accessible === true && drawn.type !== 'Text');
  return [
    ...(isButton && (isWithin || name === '') ? [`${drawn.type} "${name}"`] : []),
    ...(drawn.children ?? []).flatMap((child) => lostButtons(child, isHolder)),
  ];
}

beforeAll(() => {
  jest.spyOn(Http, 'post').mockImplementation(answer as typeof Http.post);
  GOD.navigationRef = navigation as unknown as typeof GOD.navigationRef;
  Object.assign(GOD.userinfo, { username: lin.id, session_id: lin.session, is_check: false });
});

/** Jest runs files in parallel, so each file renders a part of the screens. */
const PARTS = 4;

export function drawScreens(part: 1 | 2 | 3 | 4) {
  const routes = Object.entries(mainRoutes) as [RouteName, LazyScreen][];
  test.each(routes.filter((_, index) => index % PARTS === part - 1))('%s', draw);
}

async function draw(name: RouteName, source: LazyScreen) {
  const faults: unknown[] = [];
  const listening = jest.spyOn(console, 'error').mockImplementation((...fault) => {
    faults.push(fault);
  });
  const Screen = await source.load();
  const route = { key: name, name, params: OPENED[name] };
  const { unmount } = render(<Screen navigation={navigation} route={route} />);
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(strayTexts(screen.toJSON())).toEqual([]);
  expect(lostButtons(screen.toJSON())).toEqual([]);
  unmount();
  expect(faults).toEqual([]);
  listening.mockRestore();
}
