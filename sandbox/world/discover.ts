// The tiles of the Discover tab. Users without a shop see the application for a shop instead of the merchant's tiles.
import type { discoverPage } from '../../src/pages/account/Applications';
import type { Sent, UserCall } from '../server/protocol';
import { shopOfUser } from './mall/merchants';
import { picture } from './pictures';
import type { User } from './users';

const tile = (name: string, path_new: string, sign: string, more: object = {}) => ({
  ico: picture('tile', sign),
  name,
  name_tips: '',
  page_type: 'local',
  path_new,
  product_code: '',
  param: '',
  ...more,
});

function merchantTiles(user: User) {
  const shop = shopOfUser(user);
  if (!shop) return [tile('商家入驻', 'MerchantApplication', 'store')];
  return [
    tile('商家中心', 'MerchantCenter', 'store'),
    tile('商家收款', 'Receipt', 'code'),
    tile('编辑商家信息', 'OfflineEditShopInformation', 'shop', {
      param: { shop_type: shop.hasPremises ? 'store' : 'shop' },
    }),
    tile('商家虚拟股', 'PhantomStockShopCenter', 'stock'),
    tile('商企积分', 'ContributionShopCenter', 'bean'),
  ];
}

export const discoverGroups = ({
  user,
  origin,
}: UserCall): Sent<typeof discoverPage>['mainArray'] => [
  {
    name: 'AI 创作',
    sonArray: [
      tile('AI动漫', 'AIPicCartoon', 'cartoon', { name_tips: '热门' }),
      tile('AI绘画', 'AIPicText', 'painting'),
      tile('AI换脸', 'AIPicFace', 'face'),
      tile('AI数字人', 'DigitalMan', 'human'),
    ],
  },
  {
    name: '生活服务',
    sonArray: [
      tile('生活缴费', 'EnergyCharge', 'power'),
      tile('话费充值', 'PrepaidRefill', 'phone'),
      tile('附近店铺', 'Discover', 'shop'),
      tile('充电桩', 'ThirdKdView', 'charger'),
    ],
  },
  {
    name: '学习与优惠',
    sonArray: [
      tile('Qiv商城', 'ShopHomeQiv', 'mall'),
      tile('视频课程', 'VideoList', 'course', { name_tips: '上新' }),
      tile('AI助手', 'Creation', 'assistant'),
      tile('优惠购', 'ShopHome', 'bargain', { page_type: 'local_store', product_code: 'selected' }),
    ],
  },
  {
    name: '我的权益',
    sonArray: [
      tile('Qiv豆收款', 'EcosystemCode', 'beanCode'),
      tile('Qiv豆', 'Transition', 'bean'),
      tile('Qiv豆转股', 'Transition', 'stock', { param: '{"type":"stock"}' }),
      tile('看视频', 'FnAd', 'video', { name_tips: '领奖励' }),
      tile('邀友抽奖', 'RedPack', 'gift'),
      tile('奖励记录', 'RewardsRecord', 'reward'),
      tile('股权记录', 'StockRecord', 'stock'),
      tile('使用帮助', `${origin}/page/help`, 'help', { page_type: 'newweb' }),
    ],
  },
  { name: '商家服务', sonArray: merchantTiles(user) },
];
