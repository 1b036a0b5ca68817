// The known places on the town's plan. Each stands by an avenue, which bears the name of its street there.
import { toSpot } from '../../../src/platform/map/projection';
import { gcjToBd } from '../../../src/platform/position/coordinates';
import { type Place, places } from '../places';

import { AVENUE, type Corner, STREET, unbend } from './plan';

export interface Landmark extends Place {
  at: Corner;
}

/** Metres along an avenue that a name reaches. */
const NAME_REACH = 1500;

export const landmarks = places.map((place): Landmark => {
  const [longitude, latitude] = gcjToBd(place.lng, place.lat);
  return { ...place, at: unbend(toSpot({ longitude, latitude })) };
});

export const parks = landmarks.filter(({ name }) => name.endsWith('公园'));

/** Each street by its first place. */
const streets = [...new Map([...landmarks].reverse().map((mark) => [mark.street, mark])).values()];

const runsNorth = ({ street }: Place) => /[南北]路$|胡同$|街$/.test(street);

/** The name of an avenue by its number, so many metres along it. */
export function streetName(avenue: number, isUpright: boolean, along: number) {
  const [across, length] = isUpright ? ([0, 1] as const) : ([1, 0] as const);
  const wayTo = ({ at }: Landmark) => Math.abs(at[length] - along);
  const [nearest] = streets
    .filter((mark) => runsNorth(mark) === isUpright && wayTo(mark) < NAME_REACH)
    .filter(({ at }) => Math.round(at[across] / STREET / AVENUE) * AVENUE === avenue)
    .sort((a, b) => wayTo(a) - wayTo(b));
  return nearest?.street ?? '';
}
