// What the shop of the courses sends beside them.
const videoBanner = {
  banner_img: '',
  /** Of the course that it leads to. */
  number: '',
} as const;

export const videoShop = { bannerArray: [videoBanner] } as const;
