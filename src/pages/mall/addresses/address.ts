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

/** Whether the user has such an address; null when that can't be told. */
export const hasAddress = (isIt: (address: DeliveryAddress) => boolean) =>
  isListed('view_address_list', {}, addressPage, isIt);
