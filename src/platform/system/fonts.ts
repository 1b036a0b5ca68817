/** The page defines the fonts, and a browser loads them when a text uses them. */
export const loadFonts = async () => {};
