// Icons for the app's services, 80 by 80 units. The seed is the name of the icon.
import { backdrop, type Chance } from './paint';

/** The colour of the background replaces BACK. */
const SIGNS: Record<string, [top: string, bottom: string, sign: string]> = {
  cartoon: [
    '#ff9bb0',
    '#f2607f',
    '<path d="M22 40q0-20 18-20t18 20q0 21-18 21T22 40z"/><path fill="BACK" d="M25 36q3-12 15-12t15 12q-9 1-14-5-5 6-16 5z"/><g fill="BACK"><circle cx="33" cy="43" r="3"/><circle cx="47" cy="43" r="3"/></g><path d="M34 50q6 5 12 0" fill="none" stroke="BACK" stroke-width="2.5" stroke-linecap="round"/><path d="m61 14 2 6 6 2-6 2-2 6-2-6-6-2 6-2z"/>',
  ],
  painting: [
    '#b39bf5',
    '#7f62dd',
    '<path d="M40 18c14 0 24 9 24 20 0 8-6 10-12 9-7-1-9 3-6 7 3 5-1 8-6 8-14 0-24-10-24-22s10-22 24-22z"/><g fill="BACK"><circle cx="28" cy="38" r="3.5"/><circle cx="36" cy="28" r="3.5"/><circle cx="48" cy="29" r="3.5"/><circle cx="30" cy="49" r="3.5"/></g>',
  ],
  face: [
    '#ffc06b',
    '#f2913a',
    '<circle cx="40" cy="40" r="15"/><g fill="BACK"><circle cx="35" cy="38" r="2.5"/><circle cx="45" cy="38" r="2.5"/></g><path d="M35 45q5 4 10 0" fill="none" stroke="BACK" stroke-width="2.5" stroke-linecap="round"/><g fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"><path d="M18 34q5-16 22-17l-5-5M62 46q-5 16-22 17l5 5"/></g>',
  ],
  human: [
    '#78b8ff',
    '#3f86e8',
    '<path d="M20 62q0-16 20-16t20 16z"/><circle cx="40" cy="32" r="12"/><path d="M25 34v-4q1-14 15-14t15 14v4" fill="none" stroke="#fff" stroke-width="3.5"/><rect x="21" y="29" width="7" height="11" rx="3"/><rect x="52" y="29" width="7" height="11" rx="3"/><path fill="BACK" d="m40 49 4 4-4 7-4-7z"/>',
  ],
  assistant: [
    '#4fd69a',
    '#12ad68',
    '<path d="M24 20h32q8 0 8 8v18q0 8-8 8H43L31 64V54h-7q-8 0-8-8V28q0-8 8-8z"/><g fill="BACK"><circle cx="29" cy="37" r="3.5"/><circle cx="40" cy="37" r="3.5"/><circle cx="51" cy="37" r="3.5"/></g>',
  ],
  power: [
    '#ffd05c',
    '#f2a51e',
    '<path d="M40 16q18 1 18 18 0 8-6 13-3 3-3 7H31q0-4-3-7-6-5-6-13 0-17 18-18z"/><rect x="32" y="57" width="16" height="6" rx="3"/><path fill="BACK" d="M43 24 33 37h6l-2 11 10-14h-6z"/>',
  ],
  phone: [
    '#6fcdf2',
    '#2c9fd1',
    '<rect x="26" y="14" width="28" height="52" rx="6"/><path d="m34 28 6 8 6-8M40 36v14M34 38h12M34 44h12" fill="none" stroke="BACK" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/><path d="M37 60h6" stroke="BACK" stroke-width="2.5" stroke-linecap="round"/>',
  ],
  shop: [
    '#ff9d7a',
    '#ee6a45',
    '<path d="M40 14q21 1 21 21 0 13-21 32-21-19-21-32 0-20 21-21z"/><path fill="BACK" d="M30 27h20l3 8q-1 4-4.5 4-3 0-4-3-1 3-4.5 3t-4.5-3q-1 3-4 3-3.5 0-4-4zM31 41h18v7H31z"/>',
  ],
  store: [
    '#6cd4cf',
    '#22a19b',
    '<path d="M21 17h38l6 17q0 7-6.25 7t-6.25-7q0 7-6.25 7t-6.25-7q0 7-6.25 7t-6.25-7q0 7-6.25 7t-6.25-7z"/><path d="M20 46h40v18H20z"/><path fill="BACK" d="M26 51h13v7H26zM45 51h9v13h-9z"/>',
  ],
  charger: [
    '#7ddc8a',
    '#35ad55',
    '<path d="M20 22q0-6 6-6h18q6 0 6 6v42H20z"/><path fill="BACK" d="M37 25 28 39h6l-2 12 10-15h-6z"/><path d="M50 44h4q3 0 3 4v6q0 4 4 4t4-4V34l-7-7" fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>',
  ],
  code: [
    '#54cf8b',
    '#07a955',
    '<g fill="none" stroke="#fff" stroke-width="5" stroke-linejoin="round"><rect x="18" y="18" width="17" height="17" rx="3"/><rect x="45" y="18" width="17" height="17" rx="3"/><rect x="18" y="45" width="17" height="17" rx="3"/></g><path d="M45 43h6v6h-6zM56 43h6v6h-6zM50 52h6v6h-6zM58 58h6v6h-6zM44 59h6v5h-6z"/>',
  ],
  beanCode: [
    '#ffb56b',
    '#ea7f2c',
    '<g fill="none" stroke="#fff" stroke-width="5" stroke-linejoin="round"><rect x="18" y="18" width="17" height="17" rx="3"/><rect x="45" y="18" width="17" height="17" rx="3"/><rect x="18" y="45" width="17" height="17" rx="3"/></g><g transform="translate(33 33) scale(.52)"><circle cx="40" cy="40" r="23"/><path fill="BACK" d="M33 27c9-5 19 1 19 11 0 11-11 18-19 13-8-5-5-12 0-14 3-1 2-3 0-4-2-2-2-5 0-6z"/></g>',
  ],
  bean: [
    '#ffb56b',
    '#ea7f2c',
    '<circle cx="40" cy="40" r="23"/><path fill="BACK" d="M33 27c9-5 19 1 19 11 0 11-11 18-19 13-8-5-5-12 0-14 3-1 2-3 0-4-2-2-2-5 0-6z"/>',
  ],
  gift: [
    '#ff8a80',
    '#f2323c',
    '<path fill="#fff" d="M20 40h40v20a4 4 0 0 1-4 4H24a4 4 0 0 1-4-4zM17 30h46v8H17z"/><path fill="#f2323c" d="M37 30h6v34h-6z"/><path fill="none" stroke="#fff" stroke-width="4" stroke-linecap="round" d="M40 28c-5-12-17-11-14-3 2 4 9 3 14 3 5 0 12 1 14-3 3-8-9-9-14 3z"/>',
  ],
  video: [
    '#ff8f8f',
    '#e0524f',
    '<rect x="15" y="22" width="50" height="36" rx="8"/><path fill="BACK" stroke="BACK" stroke-width="3" stroke-linejoin="round" d="m36 32 13 8-13 8z"/>',
  ],
  stock: [
    '#7fb2f7',
    '#3f74d8',
    '<circle cx="40" cy="40" r="24"/><path fill="BACK" d="M43 37V20q15 2 17 17z"/><path d="M36 24v18h19" fill="none" stroke="BACK" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>',
  ],
  reward: [
    '#ffc857',
    '#ee9a17',
    '<path d="M26 17h28v14q0 14-14 14T26 31z"/><path d="M26 22h-9q0 13 11 14M54 22h9q0 13-11 14" fill="none" stroke="#fff" stroke-width="4"/><path d="M37 44h6v10h-6z"/><rect x="28" y="54" width="24" height="8" rx="3"/><path fill="BACK" d="m40 21 2.5 5.5 6 .6-4.5 4 1.300 6-5.300-3-5.300 3 1.300-6-4.5-4 6-.6z"/>',
  ],
  course: [
    '#8f9df7',
    '#5568dd',
    '<path d="m40 18 27 12-27 12-27-12z"/><path d="M25 40v11q15 11 30 0V40l-15 7z"/><path d="M64 32v17" stroke="#fff" stroke-width="3.5" stroke-linecap="round"/>',
  ],
  bargain: [
    '#ff8fae',
    '#e24a78',
    '<path d="M20 30h40l4 34H16z"/><path d="M30 36v-8q0-11 10-11t10 11v8" fill="none" stroke="#fff" stroke-width="4.5" stroke-linecap="round"/><path d="m47 42-14 14" stroke="BACK" stroke-width="3.5" stroke-linecap="round"/><g fill="BACK"><circle cx="34" cy="44" r="3.5"/><circle cx="46" cy="54" r="3.5"/></g>',
  ],
  mall: [
    '#f0726a',
    '#d93a39',
    '<path d="M14 20h7q4 0 5 4l7 25h24l7-21H31" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/><path d="M30 28h34l-6 18H35z"/><circle cx="37" cy="59" r="4.5"/><circle cx="54" cy="59" r="4.5"/>',
  ],
  help: [
    '#6cd4cf',
    '#22a19b',
    '<circle cx="40" cy="40" r="24"/><path d="M32 34q0-8 8-8t8 8q0 5-5 7-3 2-3 6" fill="none" stroke="BACK" stroke-width="5" stroke-linecap="round"/><circle cx="40" cy="55" r="3.5" fill="BACK"/>',
  ],
};

/**
 * The name alone decides the picture: the chance isn't read, so the same motif gives the same
 * string each time. A new sign has to suit the group around it. A shape without a fill turns
 * white, while a stroke isn't inherited and must be named. An open line also needs fill="none", or
 * its inside is filled with white. Details inside a white shape are no holes: they are painted
 * over it in BACK and so must come after it in the string.
 */
export function drawTile(_chance: Chance, motif: string) {
  // The name must match a key exactly, with its case: 'beanCode' is found, but 'beancode' or an
  // empty name shows the question mark of help instead of failing, so a mistyped name is seen only
  // in the picture. The entry help must therefore stay in the table; without it an unknown name
  // would throw here, as undefined can't be destructured. The order within an entry matters too.
  // All three parts are strings, so the compiler accepts swapped colours, and the details of the
  // sign would then take the upper colour.
  const [top, bottom, sign] = SIGNS[motif] ?? SIGNS.help!;
  // BACK becomes the lower of the two colours, at each place where it occurs: cartoon has it three
  // times, for the hair, the eyes and the mouth, and all turn into #f2607f. Replacing only the
  // first would leave a word that is no colour in the others. gift has no BACK and passes
  // unchanged; its ribbon names #f2323c itself, so a new lower colour for gift has to be entered
  // in both places. The white of the group is only a default, which a fill on a shape or on an
  // inner group overrides.
  return `${backdrop([top, bottom])}<g fill="#fff">${sign.replaceAll('BACK', bottom)}</g>`;
}
