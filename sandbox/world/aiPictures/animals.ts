// Drawings of sitting animals, 200 by 240 units.
interface Animal {
  fur: string;
  light: string;
  ears: 'pointed' | 'long' | 'hanging';
  tail: 'bushy' | 'thin' | 'none';
}

const EARS = {
  pointed: (fur: string, light: string) =>
    `<path fill="${fur}" stroke="${fur}" stroke-width="6" stroke-linejoin="round" d="M54 70 52 20l38 30zM146 70l2-50-38 30z"/>` +
    `<path fill="${light}" d="m60 58-1-24 18 17zM140 58l1-24-18 17z"/>`,
  long: (fur: string, light: string) =>
    `<g fill="${fur}"><ellipse cx="78" cy="22" rx="14" ry="44" transform="rotate(-8 78 40)"/><ellipse cx="122" cy="22" rx="14" ry="44" transform="rotate(8 122 40)"/></g>` +
    `<g fill="${light}"><ellipse cx="78" cy="22" rx="6" ry="32" transform="rotate(-8 78 40)"/><ellipse cx="122" cy="22" rx="6" ry="32" transform="rotate(8 122 40)"/></g>`,
  hanging: (fur: string) =>
    `<g fill="${fur}" style="filter:brightness(.78)"><ellipse cx="50" cy="82" rx="15" ry="34" transform="rotate(14 50 60)"/><ellipse cx="150" cy="82" rx="15" ry="34" transform="rotate(-14 150 60)"/></g>`,
};

const TAILS = {
  bushy: (fur: string, light: string) =>
    `<path fill="${fur}" d="M128 226c40 8 66-18 62-62-2-22-12-34-20-40-2 34-20 52-46 66z"/>` +
    `<path fill="${light}" d="M189 156c-2-16-11-26-19-32 0 16-4 28-10 38 10 4 20 2 29-6z"/>`,
  thin: (fur: string) =>
    `<path fill="none" stroke="${fur}" stroke-width="15" stroke-linecap="round" d="M140 222c36 4 44-22 34-52"/>`,
  none: (_fur: string, light: string) => `<circle cx="152" cy="214" r="14" fill="${light}"/>`,
};

export function drawAnimal({ fur, light, ears, tail }: Animal) {
  return [
    '<ellipse cx="104" cy="236" rx="76" ry="9" fill="#000" opacity=".14"/>',
    TAILS[tail](fur, light),
    ears === 'hanging' ? '' : EARS[ears](fur, light),
    `<path fill="${fur}" d="M100 106c-32 0-50 56-50 92 0 26 18 38 50 38s50-12 50-38c0-36-18-92-50-92z"/>`,
    `<path fill="${light}" d="M100 118c-18 0-28 26-26 48 2 18 12 28 26 28s24-10 26-28c2-22-8-48-26-48z"/>`,
    `<g fill="${fur}"><rect x="73" y="168" width="24" height="67" rx="12"/><rect x="103" y="168" width="24" height="67" rx="12"/></g>`,
    `<g fill="${light}"><ellipse cx="85" cy="229" rx="14" ry="8"/><ellipse cx="115" cy="229" rx="14" ry="8"/></g>`,
    `<path fill="${fur}" d="M100 130c-32 0-56-22-56-48 0-24 24-38 56-38s56 14 56 38c0 26-24 48-56 48z"/>`,
    `<path fill="${light}" d="M46 92c18-8 40-4 54 10 14-14 36-18 54-10-6 22-28 38-54 38s-48-16-54-38z"/>`,
    ears === 'hanging' ? EARS.hanging(fur) : '',
    '<g fill="#2c2522"><ellipse cx="77" cy="84" rx="6.5" ry="8"/><ellipse cx="123" cy="84" rx="6.5" ry="8"/><path d="M92 101q8-4 16 0-2 8-8 9-6-1-8-9z"/></g>',
    '<g fill="#fff"><circle cx="79.500" cy="81" r="2.4"/><circle cx="125.500" cy="81" r="2.400"/></g>',
    '<path fill="none" stroke="#2c2522" stroke-width="2.500" stroke-linecap="round" d="M100 110q-2 8-11 7M100 110q2 8 11 7"/>',
  ].join('');
}

export const ANIMALS: { words: RegExp; animal: Animal }[] = [
  { words: /狐/, animal: { fur: '#ee8a3c', light: '#fff3e4', ears: 'pointed', tail: 'bushy' } },
  { words: /猫|喵/, animal: { fur: '#f2b25c', light: '#fff4dd', ears: 'pointed', tail: 'thin' } },
  {
    words: /狗|犬|柯基/,
    animal: { fur: '#c98d55', light: '#fff0dc', ears: 'hanging', tail: 'thin' },
  },
  { words: /兔/, animal: { fur: '#cdbfb6', light: '#fbeef0', ears: 'long', tail: 'none' } },
  { words: /狼/, animal: { fur: '#7d8896', light: '#eef1f5', ears: 'pointed', tail: 'bushy' } },
];

const FURS: [RegExp, Pick<Animal, 'fur' | 'light'>][] = [
  [/白/, { fur: '#f4f1f4', light: '#ffffff' }],
  [/黑/, { fur: '#3b3a44', light: '#8d8b98' }],
  [/灰/, { fur: '#98a0ab', light: '#eef1f5' }],
];

/** The drawing of the animal in a description; "" if there is none. */
export function animalOf(text: string) {
  const found = ANIMALS.find(({ words }) => words.test(text));
  if (!found) return '';
  const colour = FURS.find(([word]) =>
    new RegExp(`${word.source}色?的?[小猫狗狐兔狼犬]`).test(text),
  );
  return drawAnimal({ ...found.animal, ...colour?.[1] });
}
