// Portraits, 200 by 200 units.
import { backdrop, type Chance } from './paint';

const SKIN = ['#ffdfc4', '#f8d0ae', '#f2c199', '#e9b48a'];
const HAIR = ['#2b2320', '#3d2b24', '#5a3a28', '#1f2430', '#7a4a30'];

/**
 * `behind` goes under the shoulders and the face, `front` on top of everything, glasses included.
 */
type Style = (hair: string) => { behind?: string; front: string };

const MEN: Style[] = [
  (hair) => ({
    front: `<path fill="${hair}" d="M57 88q-4-48 43-50 47 2 43 50-6-22-18-30-28 8-52 2-12 8-16 28z"/>`,
  }),
  (hair) => ({
    front: `<path fill="${hair}" d="M58 86q-8-40 26-46 40-14 56 12 8 14 2 34-4-18-14-24-22 4-46-8-18 8-24 32z"/>`,
  }),
  (hair) => ({
    front: `<path fill="${hair}" d="M58 84q-2-46 42-46t42 46q-6-16-12-22H70q-8 8-12 22z"/>`,
  }),
];

/**
 * The head covers the middle of each `behind` shape, so only its edge shows around the face.
 */
const WOMEN: Style[] = [
  (hair) => ({
    behind: `<path fill="${hair}" d="M50 150q-8-116 50-116t50 116q-50 18-100 0z"/>`,
    front: `<path fill="${hair}" d="M56 96q-2-54 44-56 46 2 44 56-10-30-36-40-20 28-52 40z"/>`,
  }),
  (hair) => ({
    behind: `<path fill="${hair}" d="M52 124q-12-88 48-88t48 88q-12 12-24 4H76q-12 8-24-4z"/>`,
    front: `<path fill="${hair}" d="M57 92q-4-50 43-52 47 2 43 52l-8-22H65z"/>`,
  }),
  (hair) => ({
    behind: `<circle cx="100" cy="34" r="19" fill="${hair}"/>`,
    front: `<path fill="${hair}" d="M57 90q-4-48 43-50 47 2 43 50-10-26-43-32-33 6-43 32z"/>`,
  }),
];

const GLASSES =
  '<g fill="none" stroke="#4a4a55" stroke-width="3"><circle cx="82" cy="93" r="12"/>' +
  '<circle cx="118" cy="93" r="12"/><path d="M94 92h12"/></g>';

/**
 * Each call on `chance` takes the next number of the seed's series. Adding, removing or moving one
 * changes what the later calls give, and so the faces of existing addresses.
 */
export function drawAvatar(chance: Chance, motif: string) {
  const { sky, main, light } = chance.colours();
  const skin = chance.pick(SKIN);
  // Any motif other than "man" and "woman" picks from all six styles.
  const styles = motif === 'man' ? MEN : motif === 'woman' ? WOMEN : [...MEN, ...WOMEN];
  const { behind = '', front } = chance.pick(styles)(chance.pick(HAIR));
  // The last mouth is a closed path. Its final "z" is also the sign by which the markup below
  // fills it with white, as an open smile.
  const mouth = chance.pick(['M89 115q11 11 22 0', 'M91 116q9 7 18 0', 'M88 113q12 16 24 0z']);
  // Later parts cover earlier ones, so the order matters: the neck hides the top of the collar,
  // and the hair lies over the forehead.
  return [
    backdrop(sky),
    behind,
    `<path fill="${main}" d="M28 204q2-52 50-56h44q48 4 50 56z"/>`,
    `<path fill="${light}" d="M78 148h44l-22 24z"/>`,
    `<path fill="${skin}" d="M86 122h28v28q-14 16-28 0z"/><ellipse cx="100" cy="92" rx="40" ry="44" fill="${skin}"/>`,
    `<g fill="#33302e"><circle cx="83" cy="94" r="4"/><circle cx="117" cy="94" r="4"/></g>`,
    `<g fill="#f08a7a" opacity=".35"><circle cx="73" cy="107" r="8"/><circle cx="127" cy="107" r="8"/></g>`,
    `<path d="${mouth}" fill="${mouth.endsWith('z') ? '#fff' : 'none'}" stroke="#a5523f" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/>`,
    chance.between(0, 4) === 0 ? GLASSES : '',
    front,
  ].join('');
}
