// The categories of the mall, and the search for goods.
import { worldPart } from '../../server/world';
import { copyOf } from '../pictures';
import { type Goods, goods, mallGoods } from './goods';

export interface Kind {
  id: string;
  name: string;
  picture: string;
}

export interface Category {
  name: string;
  sections: { name: string; kinds: Kind[] }[];
}

const FIRST_ID = 801;

/** The lowest level of the categories, in the order of the catalogue. The picture is that of the first goods. */
export const kinds = [...new Map(goods.map((each) => [each.category[2], each])).values()].map(
  ({ category, picture }, index) => ({ id: String(FIRST_ID + index), category, picture }),
);

const namesAt = (level: 0 | 1, under = '') => [
  ...new Set(
    kinds
      .filter(({ category }) => level === 0 || category[0] === under)
      .map(({ category }) => category[level]),
  ),
];

export const categories: readonly Category[] = namesAt(0).map((name) => ({
  name,
  sections: namesAt(1, name).map((section) => ({
    name: section,
    kinds: kinds
      .filter(({ category }) => category[0] === name && category[1] === section)
      .map(({ id, category, picture }) => ({ id, name: category[2], picture })),
  })),
}));

const isOfKind = ({ category }: Goods, id: string) =>
  kinds.some((kind) => kind.id === id && kind.category[2] === category[2]);

/** "" for `word` or `kind` finds everything. */
export const findGoods = (word: string, kind = '') =>
  mallGoods().filter(
    (each) =>
      [each.name, each.about, each.shop.name, ...each.category].some((text) =>
        text.includes(word.trim()),
      ) &&
      (!kind || isOfKind(each, kind)),
  );

/** The smallest number of goods on the home page, for measurements of long lists. Goods are repeated to reach it. */
export const least = worldPart(() => ({ count: 0 }));

export function repeated(found: readonly Goods[]): readonly Goods[] {
  const rounds = found.length ? Math.ceil(least().count / found.length) : 0;
  if (rounds <= 1) return found;
  return Array.from({ length: rounds }, (_, round) =>
    found.map((each) => ({
      ...each,
      id: `${each.id}${round || ''}`,
      picture: copyOf(each.picture, round),
    })),
  ).flat();
}
