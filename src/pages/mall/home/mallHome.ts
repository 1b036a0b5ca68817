/** What the mall's home is told beside its goods. */
export const mallHome = {
  bannerArray: [{ banner_img: '' }],
  /** The tabs. The server knows them by their place. */
  industryArray: [{ name: '' }],
  /** A card with the code of the customer service. */
  server_img: '',
  /** 3: the user's identity is verified. */
  real_is_ok: 0,
} as const;
