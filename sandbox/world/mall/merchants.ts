// The merchants with their shops, and the applications for a shop. An application is reviewed for 20 seconds. The first
// one is returned for a correction, the second one opens the shop.
import { gcjToBd } from '../../../src/platform/position/coordinates';
import { Refusal } from '../../server/protocol';
import { objectAddress } from '../../server/store';
import { worldPart } from '../../server/world';
import { picture } from '../pictures';
import { type User, users } from '../users';
import { nextShopId, saveShop, type Shop, shopOf } from './shops';

interface Application {
  /** The fields of the request. */
  sent: Record<string, string>;
  round: number;
  isDecided: boolean;
  sentAt: number;
}

const OWNED: [owner: string, shop: string][] = [
  ['100357', '6101'],
  ['100612', '6127'],
];
/** In ms. */
const REVIEW = 20_000;
const ROUNDS = 2;

const ownShops = worldPart(() => new Map(OWNED));
const applications = worldPart(() => new Map<string, Application>());

export function shopOfUser(user: User): Shop | null {
  decide(user);
  const id = ownShops().get(user.id);
  return id === undefined ? null : shopOf(id);
}

/** Refuses users without a shop. */
export function ownShop(user: User): Shop {
  const shop = shopOfUser(user);
  if (!shop) throw new Refusal('您还不是商家');
  return shop;
}

/** Undefined for shops whose owners have no account here. */
export function ownerOf({ id }: Shop): User | undefined {
  const [owner = ''] = [...ownShops()].find(([, shop]) => shop === id) ?? [];
  return users().get(owner);
}

/** Null for users who have never applied, and for merchants. */
export function applicationOf(user: User) {
  if (shopOfUser(user)) return null;
  return applications().get(user.id) ?? null;
}

export function apply(user: User, sent: Record<string, string>) {
  const before = applicationOf(user);
  if (ownShops().has(user.id)) throw new Refusal('您已是商家，无需重复申请');
  if (before && !before.isDecided) throw new Refusal('申请正在审核，请勿重复提交');
  const round = (before?.round ?? 0) + 1;
  applications().set(user.id, { sent, round, isDecided: false, sentAt: Date.now() });
}

/** Ends the reviews of all applications. For tests. */
export function endReviews() {
  for (const application of applications().values()) application.sentAt = 0;
}

function decide(user: User) {
  const application = applications().get(user.id);
  if (!application || application.isDecided) return;
  if (Date.now() - application.sentAt < REVIEW) return;
  application.isDecided = true;
  if (application.round < ROUNDS) return;
  const shop = openedBy(application.sent);
  saveShop(shop);
  ownShops().set(user.id, shop.id);
}

/** The addresses of sent pictures. New pictures are sent by their key in the object store, others by their address. */
export const sentPictures = (paths: string) =>
  paths
    .split(',')
    .filter(Boolean)
    .map((path) => (/^(https?:)?\//.test(path) ? path : objectAddress(path)));

function openedBy(sent: Record<string, string>): Shop {
  const { shop_name: name = '', shop_map1 = '', shop_map2 = '', shop_map3 = '' } = sent;
  const [longitude, latitude] = gcjToBd(
    Number(sent.shop_map_longitude),
    Number(sent.shop_map_latitude),
  );
  const photos = sentPictures(sent.shop_img ?? '');
  const region = shop_map1 === shop_map2 ? shop_map1 : shop_map1 + shop_map2;
  return {
    id: nextShopId(),
    name,
    industry: sent.hangye ?? '',
    about: sent.shop_content ?? '',
    picture: photos[0] ?? picture('shop', name),
    photos,
    licence: sentPictures(sent.shop_card ?? '')[0] ?? '',
    phone: sent.shop_phone ?? '',
    opens: sent.shop_open_time ?? '',
    closes: sent.shop_end_time ?? '',
    city: shop_map2,
    address: `${region}${shop_map3}${sent.shop_address}`,
    latitude,
    longitude,
    hasPremises: sent.shop_type === 'store',
    hasGifts: false,
  };
}
