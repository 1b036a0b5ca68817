/** The two shares may not exceed 100 % together. */
export function limitShare(wanted: number, other: number) {
  const limit = 100 - other;
  return { share: Math.min(limit, wanted), isCut: wanted > limit };
}
