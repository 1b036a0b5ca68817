import { ask } from '@/app/server/ask';
import { isListed } from '@/app/server/sendOnce';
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

const ALL = { nowpage: 1, pagesize: 300 };

/** The address as it is now, or nothing if it was deleted; null without an answer. */
export async function currentAddress(number: string, owner: object) {
  const options = { owner, loading: false, failure: 'lang.system.list_fail' };
  const page = await ask('view_address_list', ALL, addressPage, options);
  return page && page.resultData.filter((address) => address.number === number);
}

/** Whether the user has such an address; null when that can't be told. */
export const hasAddress = (isIt: (address: DeliveryAddress) => boolean) =>
  isListed('view_address_list', {}, addressPage, isIt);
