// The navigator of signed-in users: five tabs, and all screens by their route names.
import type { IconProps } from '@/components/icon/Icon';

import { ChatGetMsgRoute } from './chatGetMsg';
import type { RouteName } from '../routes';
import { createGroup, type Tab } from './createGroup';
import { type LazyScreen, lazyScreen } from './lazyScreen';
import { sharedRoutes } from './sharedRoutes';
import { BLACK, GREEN, LIGHT, tabButton } from './tabButton';

const tabIcon = (name: string, size: number, selected: string[], plain: string[]) => ({
  selected: { name, size, color: selected },
  plain: { name, size, color: plain },
});

/** The figure's head has fixed colours in the SVG: `color` does not change them, only `replace` does. */
export const userIcon: { selected: IconProps; plain: IconProps } = {
  selected: {
    name: 'icon-diy-user2',
    size: 24,
    color: [GREEN, GREEN],
    replace: { '#ffffff': GREEN, '#fffffe': GREEN },
  },
  plain: {
    name: 'icon-diy-user2',
    size: 24,
    color: [BLACK, LIGHT],
    replace: { '#ffffff': LIGHT, '#fffffe': BLACK },
  },
};

const tabs: Tab[] = [
  {
    name: 'Home',
    screen: lazyScreen(() => import('@/pages/ai/Home')),
    button: tabButton({
      label: 'system.navigate_txt1',
      icon: tabIcon(
        'icon-diy-logo',
        20,
        [GREEN, 'rgba(255,255,255,.8)'],
        [BLACK, 'rgba(255,255,255,.3)'],
      ),
    }),
  },
  {
    name: 'Chat',
    screen: lazyScreen(() => import('@/modules/rn-chat/sessions/IMList')),
    button: tabButton({
      label: 'system.navigate_txt2',
      icon: tabIcon('icon-diy-message', 22, [GREEN, GREEN, LIGHT], [BLACK, LIGHT, BLACK]),
      needsLogin: true,
      hasDot: true,
    }),
  },
  {
    name: 'Dynamic',
    screen: lazyScreen(() => import('@/pages/dynamic/Dynamic')),
    button: tabButton({
      label: 'system.navigate_txt3',
      icon: tabIcon(
        'icon-diy-circle2',
        24,
        [GREEN, GREEN, LIGHT, LIGHT],
        [BLACK, LIGHT, BLACK, BLACK],
      ),
      needsLogin: true,
    }),
  },
  {
    name: 'Applications',
    screen: lazyScreen(() => import('@/pages/account/Applications')),
    button: tabButton({
      label: 'system.navigate_txt4',
      icon: tabIcon('icon-diy-discover', 20, [GREEN, GREEN, '#fff'], [BLACK, LIGHT, BLACK]),
      needsLogin: true,
    }),
  },
  {
    name: 'User',
    screen: lazyScreen(() => import('@/pages/account/User')),
    button: tabButton({ label: 'system.navigate_txt5', icon: userIcon, needsLogin: true }),
  },
];

ChatGetMsgRoute.route = tabs.map(({ name }) => name);

export const mainRoutes: Partial<Record<RouteName, LazyScreen>> = {
  ...sharedRoutes,
  CustomerService: lazyScreen(() => import('@/pages/account/CustomerService')),
  DigitalIdentity: lazyScreen(() => import('@/pages/account/DigitalIdentity')),
  UpdateMoneyPass: lazyScreen(() => import('@/pages/account/UpdateMoneyPass')),
  FindMoneyPass: lazyScreen(() => import('@/pages/account/FindMoneyPass')),
  DigitalMan: lazyScreen(() => import('@/pages/ai/DigitalMan')),
  AIPicCartoon: lazyScreen(() => import('@/pages/ai/pictures/AIPicCartoon')),
  AIPicText: lazyScreen(() => import('@/pages/ai/pictures/AIPicText')),
  AIPicFace: lazyScreen(() => import('@/pages/ai/pictures/AIPicFace')),
  AIPicDetails: lazyScreen(() => import('@/pages/ai/pictures/AIPicDetails')),
  ChatRoom: lazyScreen(() => import('@/modules/rn-chat/room/IMChatRoom')),
  PrivacySet: lazyScreen(() => import('@/modules/rn-chat/people/PrivacySet')),
  FriendsList: lazyScreen(() => import('@/modules/rn-chat/people/FriendsList')),
  FriendInformation: lazyScreen(() => import('@/modules/rn-chat/people/FriendInformation')),
  FriendSetInfo: lazyScreen(() => import('@/modules/rn-chat/people/FriendSetInfo')),
  AddFriends: lazyScreen(() => import('@/modules/rn-chat/people/AddFriends')),
  FriendAdd: lazyScreen(() => import('@/modules/rn-chat/people/FriendAdd')),
  Book: lazyScreen(() => import('@/modules/rn-chat/people/Book')),
  BlackList: lazyScreen(() => import('@/modules/rn-chat/people/BlackList')),
  ChatGroupList: lazyScreen(() => import('@/modules/rn-chat/groups/ChatGroupList')),
  MyChatGroupList: lazyScreen(() => import('@/modules/rn-chat/groups/MyChatGroupList')),
  ChatGroupInfo: lazyScreen(() => import('@/modules/rn-chat/groups/ChatGroupInfo')),
  ChatGroupInfoCode: lazyScreen(() => import('@/modules/rn-chat/groups/ChatGroupInfoCode')),
  ChatGroupJoinCode: lazyScreen(() => import('@/modules/rn-chat/groups/ChatGroupJoinCode')),
  ChatGroupInfoNoticeList: lazyScreen(
    () => import('@/modules/rn-chat/groups/ChatGroupInfoNoticeList'),
  ),
  ChatGroupInfoNotice: lazyScreen(() => import('@/modules/rn-chat/groups/ChatGroupInfoNotice')),
  ChatGroupInfoUser: lazyScreen(() => import('@/modules/rn-chat/groups/ChatGroupInfoUser')),
  ChatGroupUserManger: lazyScreen(() => import('@/modules/rn-chat/groups/ChatGroupUserManger')),
  ChatMsgRecord: lazyScreen(() => import('@/modules/rn-chat/history/ChatMsgRecord')),
  WalletBalance: lazyScreen(() => import('@/pages/wallet/WalletBalance')),
  EnergyCharge: lazyScreen(() => import('@/pages/wallet/EnergyCharge')),
  PrepaidRefill: lazyScreen(() => import('@/pages/wallet/PrepaidRefill')),
  PrepaidRefillRecord: lazyScreen(() => import('@/pages/wallet/PrepaidRefillRecord')),
  PrepaidRefillRecordAuto: lazyScreen(() => import('@/pages/wallet/PrepaidRefillRecordAuto')),
  Deposit: lazyScreen(() => import('@/pages/wallet/Deposit')),
  DepositRecord: lazyScreen(() => import('@/pages/wallet/DepositRecord')),
  Transition: lazyScreen(() => import('@/pages/wallet/Transition')),
  ExchangeRecord: lazyScreen(() => import('@/pages/wallet/ExchangeRecord')),
  ExchangeStockRecord: lazyScreen(() => import('@/pages/wallet/ExchangeStockRecord')),
  EcosystemCode: lazyScreen(() => import('@/pages/wallet/EcosystemCode')),
  ThirdKdView: lazyScreen(() => import('@/pages/wallet/ThirdKdView')),
  VipOpen: lazyScreen(() => import('@/pages/member/VipOpen')),
  VipCaptain: lazyScreen(() => import('@/pages/member/VipCaptain')),
  VipUpgrade: lazyScreen(() => import('@/pages/member/VipUpgrade')),
  VipSubRecord: lazyScreen(() => import('@/pages/member/VipSubRecord')),
  RedeemCodeRecord: lazyScreen(() => import('@/pages/member/RedeemCodeRecord')),
  StockRecord: lazyScreen(() => import('@/pages/member/StockRecord')),
  MyTeam: lazyScreen(() => import('@/pages/member/MyTeam')),
  MyTeamFriends: lazyScreen(() => import('@/pages/member/MyTeamFriends')),
  RedPack: lazyScreen(() => import('@/pages/member/RedPack')),
  CheckIn: lazyScreen(() => import('@/pages/member/CheckIn')),
  CheckInRecord: lazyScreen(() => import('@/pages/member/CheckInRecord')),
  FnAd: lazyScreen(() => import('@/pages/member/FnAd')),
  RewardsRecord: lazyScreen(() => import('@/pages/member/RewardsRecord')),
  DynamicFriends: lazyScreen(() => import('@/pages/dynamic/DynamicFriends')),
  DynamicDetails: lazyScreen(() => import('@/pages/dynamic/DynamicDetails')),
  DynamicRelease: lazyScreen(() => import('@/pages/dynamic/DynamicRelease')),
  DynamicReleaseAddress: lazyScreen(() => import('@/pages/dynamic/DynamicReleaseAddress')),
  OthersHome: lazyScreen(() => import('@/pages/dynamic/OthersHome')),
  OthersHomeList: lazyScreen(() => import('@/pages/dynamic/OthersHomeList')),
  OthersHomeLike: lazyScreen(() => import('@/pages/dynamic/OthersHomeLike')),
  BuyCar: lazyScreen(() => import('@/pages/mall/BuyCar')),
  ShopHomeQiv: lazyScreen(() => import('@/pages/mall/ShopHomeQiv')),
  Discover: lazyScreen(() => import('@/pages/store/Discover')),
  Store: lazyScreen(() => import('@/pages/store/Store')),
  PaymentRecord: lazyScreen(() => import('@/pages/store/PaymentRecord')),
  ShopHome: lazyScreen(() => import('@/pages/store/ShopHome')),
  ThirdGoodsDetails: lazyScreen(() => import('@/pages/store/ThirdGoodsDetails')),
  ThirdOrder: lazyScreen(() => import('@/pages/store/ThirdOrder')),
  ThirdView: lazyScreen(() => import('@/pages/store/ThirdView')),
  MerchantApplication: lazyScreen(() => import('@/pages/merchant/MerchantApplication')),
  MerchantApplicationFirst: lazyScreen(() => import('@/pages/merchant/MerchantApplicationFirst')),
  MerchantApplicationSecond: lazyScreen(() => import('@/pages/merchant/MerchantApplicationSecond')),
  MerchantApplicationThirdly: lazyScreen(
    () => import('@/pages/merchant/MerchantApplicationThirdly'),
  ),
  MerchantApplicationResult: lazyScreen(() => import('@/pages/merchant/MerchantApplicationResult')),
  OfflineEditShopInformation: lazyScreen(
    () => import('@/pages/merchant/OfflineEditShopInformation'),
  ),
  MerchBusiJoinStatus: lazyScreen(() => import('@/pages/merchant/MerchBusiJoinStatus')),
  MerchBusiJoinA: lazyScreen(() => import('@/pages/merchant/MerchBusiJoinA')),
  MerchBusiJoinB: lazyScreen(() => import('@/pages/merchant/MerchBusiJoinB')),
  MerchBusiJoinC: lazyScreen(() => import('@/pages/merchant/MerchBusiJoinC')),
  MerchBusiJoinD: lazyScreen(() => import('@/pages/merchant/MerchBusiJoinD')),
  MerchBusiProceeds: lazyScreen(() => import('@/pages/merchant/MerchBusiProceeds')),
  MerchantCenter: lazyScreen(() => import('@/pages/merchant/MerchantCenter')),
  MerchantClearingenCenter: lazyScreen(() => import('@/pages/merchant/MerchantClearingenCenter')),
  Receipt: lazyScreen(() => import('@/pages/merchant/Receipt')),
  PhantomStockShopCenter: lazyScreen(() => import('@/pages/merchant/PhantomStockShopCenter')),
  ContributionShopCenter: lazyScreen(() => import('@/pages/merchant/ContributionShopCenter')),
  ManagerOrder: lazyScreen(() => import('@/pages/merchant/ManagerOrder')),
  ManagerOrderAfter: lazyScreen(() => import('@/pages/merchant/ManagerOrderAfter')),
  ManagerOrderDetail: lazyScreen(() => import('@/pages/merchant/ManagerOrderDetail')),
  GoodsManager: lazyScreen(() => import('@/pages/merchant/GoodsManager')),
  GoodsRelease: lazyScreen(() => import('@/pages/merchant/GoodsRelease')),
  VideoList: lazyScreen(() => import('@/pages/video/VideoList')),
  VideoDetail: lazyScreen(() => import('@/pages/video/VideoDetail')),
  VideoPlay: lazyScreen(() => import('@/pages/video/VideoPlay')),
  VideoBuy: lazyScreen(() => import('@/pages/video/VideoBuy')),
  VideoBuyRecord: lazyScreen(() => import('@/pages/video/VideoBuyRecord')),
  // Another name of `DigitalIdentity`; `GOD.fn.isReal` opens it.
  Authentication: lazyScreen(() => import('@/pages/account/DigitalIdentity')),
};

export const MainGroup = createGroup(tabs, mainRoutes);
