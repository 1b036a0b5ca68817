export interface IconEntry {
  /** "0 0 width height": the proportions of the drawing. */
  viewBox: string;
  /** The markup inside the `svg` element, or a list of paths, each whole or as its attributes alone. */
  path: string | readonly string[];
  /** Further attributes of the `svg` element. */
  xml?: string;
}

export type IconSet = Record<string, IconEntry>;

/** One colour for all, new colours by the fill they replace, or colours by element number. */
export type IconColor = string | Record<string, string> | readonly (string | null | undefined)[];
