/** The colours of everything that is for sale. */
export const goodsTint = { red: '#E14B4A', gold: '#FFD54F', ground: '#f8f8f8' } as const;
