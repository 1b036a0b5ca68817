import { tint } from '@/app/look';

/** The colours of everything that is for sale. */
export const goodsTint = { red: tint.red, gold: '#FFD54F', ground: '#f8f8f8' } as const;
