// The place of a post, as the list of places and the map return it.
import { read, type Told } from '@/utils/shape';

export const postPlace = {
  uid: '',
  name: '',
  /** Street and number. */
  address: '',
  province: '',
  city: '',
  /** The district. The map provider's two searches have different names for it. */
  area: '',
  district: '',
  location: { lat: 0, lng: 0 },
} as const;

export type PostPlace = Told<typeof postPlace>;

/** Returns "" if the post has no place. */
export const placeLabel = ({ city, name }: PostPlace) => (city && name ? `${city}·${name}` : '');

const NOWHERE = read({}, postPlace);

/** The request fields for a place. They contain the position only if the post also shows the place as a text. */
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
