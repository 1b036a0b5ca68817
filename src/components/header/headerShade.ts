// The ground of a header that lies clear over a picture: once the page below has moved up, it is shaded.
export const headerShade = (offset: number, from: number) =>
  offset >= from ? 'rgba(21,21,25,.3)' : 'transparent';
