// The tags that the user has chosen, by their place in the categories. The same text in two places counts as two tags.

/** The chosen texts by place, in the order of the first choice. The text is "" if the tag is no longer chosen. */
export type TagChoice = ReadonlyMap<string, string>;

export const placeOf = (category: number, group: number, tag: number) =>
  [category, group, tag].join('-');

export const toggled = (choice: TagChoice, place: string, text: string): TagChoice =>
  new Map(choice).set(place, choice.get(place) ? '' : text);

export const textsOf = (choice: TagChoice) => [...choice.values()].filter(Boolean);

export const countIn = (choice: TagChoice, category: number) =>
  [...choice].filter(([place, text]) => text && place.startsWith(`${category}-`)).length;
