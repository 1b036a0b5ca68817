// The users' delivery addresses.
import { Refusal } from '../../server/protocol';
import { worldCounter, worldLists } from '../../server/world';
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
  /** New orders use this address. */
  isDefault: boolean;
  date: string;
}

type Home = Omit<Address, 'number' | 'date'>;

/** By user. */
const addresses = worldLists<Address>(() => ({
  100286: [
    {
      number: '4001',
      name: '林晓雨',
      mobile: '13816620286',
      province: '上海市',
      city: '上海市',
      area: '黄浦区',
      address: '泰康路210弄7号302室',
      isDefault: true,
      date: timeText(),
    },
    {
      number: '4002',
      name: '林晓雨（公司）',
      mobile: '13816620286',
      province: '上海市',
      city: '上海市',
      area: '静安区',
      address: '南京西路1686号15楼前台',
      isDefault: false,
      date: timeText(),
    },
  ],
}));

const newNumber = worldCounter(4003);

export const addressesOf = ({ id }: User) => addresses(id);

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

/** Without a number it adds a new address. */
export function saveAddress(user: User, number: string, home: Home) {
  const address = number
    ? Object.assign(addressOf(user, number), home)
    : { ...home, number: String(newNumber()), date: timeText() };
  if (!number) addressesOf(user).push(address);
  if (home.isDefault) makeDefault(user, address.number);
}

/** The address that a new order shows first. */
export const firstAddressOf = (user: User) =>
  addressesOf(user).find(({ isDefault }) => isDefault) ?? addressesOf(user)[0];
