/** The page itself names its fonts, and a browser fetches them when a text needs them. */
export const loadFonts = async () => {};
