// Invented logos for the banks, 80 by 80 units. The seed is the index of the bank.
import { backdrop, type Chance } from './paint';

const SIGNS = [
  // A mountain.
  '<path d="m40 18 25 42H15z"/><path fill="BACK" d="m40 38 13 22H27z"/>',
  // Two leaves.
  '<path d="M38 58Q14 50 20 20q24 8 18 38zM42 58q24-8 18-38-24 8-18 38z"/>',
  // Rising bars.
  '<rect x="17" y="46" width="12" height="15" rx="3"/><rect x="34" y="33" width="12" height="28" rx="3"/><rect x="51" y="19" width="12" height="42" rx="3"/>',
  // A sail.
  '<path d="M37 16v36H17q2-22 20-36zM43 24v28h20q-2-18-20-28zM16 57h48q-4 9-12 9H28q-8 0-12-9z"/>',
  // A kite.
  '<path d="m40 14 22 24-22 28-22-28z"/><path fill="none" stroke="BACK" stroke-width="4" d="M40 14v52M18 38h44"/>',
];

/** The hues of neighbours in the list differ much, and so do the hues of banks with the same logo. */
const hueOf = (place: number) => (place * 100 + 165) % 360;

export function drawBank(_chance: Chance, seed: string) {
  const place = Number(seed);
  const hue = hueOf(place);
  const back = `hsl(${hue} 52% 42%)`;
  const sign = SIGNS[place % SIGNS.length]!.replaceAll('BACK', back);
  return `${backdrop([`hsl(${hue} 58% 54%)`, back])}<g fill="#fff">${sign}</g>`;
}
