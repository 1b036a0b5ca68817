// Where the users have their orders sent.
import { Refusal } from '../../server/protocol';
import { worldPart } from '../../server/world';
import { timeText } from '../clock';
import type { User } from '../users';

export interface Address {
  number: string;
  name: string;
  mobile: string;
  province: string;
  city: string;
  area: string;
  address: string;
  /** Orders start with it. */
  isDefault: boolean;
  date: string;
}

type Home = Omit<Address, 'number' | 'date'>;

const HOMES: Record<string, Home[]> = {
  100286: [
    {
      name: '林晓雨',
      mobile: '13816620286',
      province: '上海市',
      city: '上海市',
      area: '黄浦区',
      address: '泰康路210弄7号302室',
      isDefault: true,
    },
    {
      name: '林晓雨（公司）',
      mobile: '13816620286',
      province: '上海市',
      city: '上海市',
      area: '静安区',
      address: '南京西路1686号15楼前台',
      isDefault: false,
    },
  ],
};

const FIRST_NUMBER = 4001;

/** By user. */
const homes = worldPart(() => {
  let last = FIRST_NUMBER;
  const seed = (home: Home): Address => ({
    ...home,
    number: String(last++),
    date: timeText(),
  });
  const byUser = Object.entries(HOMES).map(([id, list]) => [id, list.map(seed)] as const);
  return { byUser: new Map<string, Address[]>(byUser), newNumber: () => String(last++) };
});

export function addressesOf({ id }: User): Address[] {
  const { byUser } = homes();
  const list = byUser.get(id) ?? [];
  byUser.set(id, list);
  return list;
}

export function addressOf(user: User, number: string) {
  const address = addressesOf(user).find((each) => each.number === number);
  if (!address) throw new Refusal('收货地址不存在');
  return address;
}

export function removeAddress(user: User, number: string) {
  const list = addressesOf(user);
  list.splice(list.indexOf(addressOf(user, number)), 1);
}

export function makeDefault(user: User, number: string) {
  const chosen = addressOf(user, number);
  for (const address of addressesOf(user)) address.isDefault = address === chosen;
}

/** A new one has no number yet. */
export function saveAddress(user: User, number: string, home: Home) {
  const address = number
    ? Object.assign(addressOf(user, number), home)
    : { ...home, number: homes().newNumber(), date: timeText() };
  if (!number) addressesOf(user).push(address);
  if (home.isDefault) makeDefault(user, address.number);
}

/** Where an order goes until the user says otherwise. */
export const firstAddressOf = (user: User) =>
  addressesOf(user).find(({ isDefault }) => isDefault) ?? addressesOf(user)[0];
