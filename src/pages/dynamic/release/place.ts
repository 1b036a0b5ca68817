// The place of a post, as the place list and the map picker hand it over.
import { read, type Told } from '@/utils/shape';

export const postPlace = {
  uid: '',
  name: '',
  /** Street and number. */
  address: '',
  province: '',
  city: '',
  /** The district: the provider's two searches have two names for it. */
  area: '',
  district: '',
  location: { lat: 0, lng: 0 },
} as const;

export type PostPlace = Told<typeof postPlace>;

/** "" when the post tells no place. */
export const placeLabel = ({ city, name }: PostPlace) => (city && name ? `${city}·${name}` : '');

const NOWHERE = read({}, postPlace);

/** What the server is told of it: no more than the user sees. */
export function placeFields(place: PostPlace) {
  const po_address = placeLabel(place);
  const { province, city, area, district, location } = po_address ? place : NOWHERE;
  return {
    po_map_longitude: location.lng,
    po_map_latitude: location.lat,
    po_address,
    is_view_address: po_address ? 1 : 0,
    province,
    city,
    district: area || district,
  };
}
