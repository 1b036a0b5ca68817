/** A payment raises the account to the level's grade. */
export const LEVELS = [
  { title: '成为创客', grade: 4, amount: '999', color: '#2196D5' },
  { title: '成为队长', grade: 5, amount: '10000', color: '#6BC839' },
] as const;

export type Level = (typeof LEVELS)[number];
