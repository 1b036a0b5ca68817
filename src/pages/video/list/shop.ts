// What the server sends with the list of courses.
const videoBanner = {
  banner_img: '',
  /** Number of the course that the banner opens. */
  number: '',
} as const;

export const videoShop = { bannerArray: [videoBanner] } as const;
