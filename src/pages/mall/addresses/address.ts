import { findListed, findRow, isListed } from '@/app/server/lookUp';
import type { Told } from '@/utils/shape';

/** Where the server sends an order. */
export const deliveryAddress = {
  /** "" until it is saved. */
  number: '',
  name: '',
  mobile: '',
  province: '',
  city: '',
  area: '',
  address: '',
  /** "yes" for the one that orders start with. */
  is_default: '',
  date: '',
} as const;

export type DeliveryAddress = Told<typeof deliveryAddress>;

export const addressPage = { resultData: [deliveryAddress] } as const;

export const isDefault = ({ is_default }: DeliveryAddress) => is_default === 'yes';

const LIST = 'view_address_list';

/** The address as it is now, or nothing if it was deleted; null without an answer. */
export async function currentAddress(number: string, owner: object) {
  const isIt = (address: DeliveryAddress) => address.number === number;
  const options = { owner, loading: false, failure: 'lang.system.list_fail' };
  const address = await findRow(LIST, {}, addressPage, isIt, options);
  return address === null ? null : address ? [address] : [];
}

/** Whether the server has such an address of the user; null if it can't be asked. */
export const hasAddress = (isIt: (address: DeliveryAddress) => boolean) =>
  isListed(LIST, {}, addressPage, isIt);

export const findAddresses = (isIt: (address: DeliveryAddress) => boolean) =>
  findListed(LIST, {}, addressPage, (address) => (isIt(address) ? [address.number] : []));
