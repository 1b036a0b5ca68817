export interface IconEntry {
  /** "0 0 width height" */
  viewBox: string;
  /** The markup inside the `svg` element, or a list of paths: whole elements or only their attributes. */
  path: string | readonly string[];
  /** More attributes of the `svg` element. */
  xml?: string;
}

export type IconSet = Record<string, IconEntry>;

/** One colour for all elements, a map from old to new fills, or a list by element number. */
export type IconColor = string | Record<string, string> | readonly (string | null | undefined)[];
