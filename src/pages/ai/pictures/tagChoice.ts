// The tags that the user has chosen, by their place among the categories. Equal texts at two places are two tags.

/** Keeps the order in which places were first chosen; the text of a place given up again is "". */
export type TagChoice = ReadonlyMap<string, string>;

export const placeOf = (category: number, group: number, tag: number) =>
  [category, group, tag].join('-');

export const toggled = (choice: TagChoice, place: string, text: string): TagChoice =>
  new Map(choice).set(place, choice.get(place) ? '' : text);

export const textsOf = (choice: TagChoice) => [...choice.values()].filter(Boolean);

export const countIn = (choice: TagChoice, category: number) =>
  [...choice].filter(([place, text]) => text && place.startsWith(`${category}-`)).length;
