/** Both shares of a shop together are all that a payment has. */
export function limitShare(wanted: number, other: number) {
  const limit = 100 - other;
  return { share: Math.min(limit, wanted), isCut: wanted > limit };
}
