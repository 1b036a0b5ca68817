// The known places on the map's grid. The avenue next to a place gets the name of the place's street.
import { toSpot } from '../../../src/platform/map/projection';
import { gcjToBd } from '../../../src/platform/position/coordinates';
import { type Place, places } from '../places';

import { AVENUE, type Corner, STREET, unbend } from './plan';

export interface Landmark extends Place {
  at: Corner;
}

/** For how many metres an avenue keeps the name of a place's street. */
const NAME_REACH = 1500;

export const landmarks = places.map((place): Landmark => {
  const [longitude, latitude] = gcjToBd(place.lng, place.lat);
  return { ...place, at: unbend(toSpot({ longitude, latitude })) };
});

export const parks = landmarks.filter(({ name }) => name.endsWith('公园'));

/** The first place of each street. */
const streets = [...new Map([...landmarks].reverse().map((mark) => [mark.street, mark])).values()];

const runsNorth = ({ street }: Place) => /[南北]路$|胡同$|街$/.test(street);

/** The name of an avenue at a position along it, in metres; "" if it has none there. */
export function streetName(avenue: number, isUpright: boolean, along: number) {
  const [across, length] = isUpright ? ([0, 1] as const) : ([1, 0] as const);
  const wayTo = ({ at }: Landmark) => Math.abs(at[length] - along);
  const [nearest] = streets
    .filter((mark) => runsNorth(mark) === isUpright && wayTo(mark) < NAME_REACH)
    .filter(({ at }) => Math.round(at[across] / STREET / AVENUE) * AVENUE === avenue)
    .sort((a, b) => wayTo(a) - wayTo(b));
  return nearest?.street ?? '';
}
