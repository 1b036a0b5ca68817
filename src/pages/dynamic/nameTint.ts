/** Of people's names in the feed, which lead to their pages. */
export const nameTint = '#586b95';
