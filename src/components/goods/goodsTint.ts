import { tint } from '@/app/look';

/** The colours of shop pages. */
export const goodsTint = { red: tint.red, gold: '#FFD54F', ground: '#f8f8f8' } as const;
