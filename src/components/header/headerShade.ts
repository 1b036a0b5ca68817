// The background of a header on top of a picture: transparent at first, dark once the page has scrolled by `from`.
export const headerShade = (offset: number, from: number) =>
  offset >= from ? 'rgba(21,21,25,.3)' : 'transparent';
