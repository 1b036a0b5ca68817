/** The colour of people's names in the feed, which open their pages. */
export const nameTint = '#586b95';
