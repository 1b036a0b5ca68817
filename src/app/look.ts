// The colours and spaces that screens share. A colour that one picture alone has stands with that picture, and those of
// the widgets stand in their palette.
export const tint = {
  white: '#ffffff',
  /** Texts, from the strongest to the faintest. */
  ink: '#191919',
  soft: '#5f6670',
  faint: '#8a8f99',
  hint: '#b4b9c1',
  green: '#07c160',
  /** Texts that lead somewhere. */
  link: '#07a955',
  red: '#e14b4a',
  orange: '#ff8a3c',
  /** Warnings, and whatever waits for the user. */
  amber: '#e08a00',
  /** Behind everything; behind a part of a white page; where something is still to come. */
  page: '#ededed',
  panel: '#f7f7f7',
  blank: '#eef0f3',
  pressed: '#e2e2e2',
  line: '#ececec',
} as const;

export const space = { tight: 4, near: 8, apart: 12, edge: 16 } as const;
