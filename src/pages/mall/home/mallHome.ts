/** What the answer for the mall's home contains besides the goods. */
export const mallHome = {
  bannerArray: [{ banner_img: '' }],
  /** The tabs. The index is the server's number of the tab. */
  industryArray: [{ name: '' }],
  /** Picture of a card with the code of the customer service. */
  server_img: '',
  /** 3: the user's identity is verified. */
  real_is_ok: 0,
} as const;
