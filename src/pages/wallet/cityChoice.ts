// The city that a bank card or an electricity account belongs to, with its province. Null until one was picked.
import { PickAddress, type PickedRegion } from '@/components/Region/PickAddress';

export type CityChoice = PickedRegion | null;

export const pickCity = (chosen: CityChoice, onPick: (region: PickedRegion) => void) =>
  PickAddress.open(onPick, {
    level: 2,
    select: { province: chosen?.province.label, city: chosen?.city.label },
  });

/** A province without cities has "0" in their place. */
export const hasCity = (chosen: CityChoice) =>
  chosen !== null &&
  [chosen.province, chosen.city].every(({ value }) => !['', '0'].includes(value));

export const cityText = (chosen: CityChoice) =>
  [chosen?.province.label, chosen?.city.label].filter(Boolean).join('/');
