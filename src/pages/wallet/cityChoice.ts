// The city of a bank card or of an electricity account, with its province. null until the user has picked one.
import { PickAddress, type PickedRegion } from '@/components/Region/PickAddress';

export type CityChoice = PickedRegion | null;

export const pickCity = (chosen: CityChoice, onPick: (region: PickedRegion) => void) =>
  PickAddress.open(onPick, {
    level: 2,
    select: { province: chosen?.province.label, city: chosen?.city.label },
  });

/** In a province without cities, the value of the city is "0". */
export const hasCity = (chosen: CityChoice) =>
  chosen !== null &&
  [chosen.province, chosen.city].every(({ value }) => !['', '0'].includes(value));

export const cityText = (chosen: CityChoice) =>
  [chosen?.province.label, chosen?.city.label].filter(Boolean).join('/');
