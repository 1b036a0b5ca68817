import type { Told } from '@/utils/shape';

const kind = { id: '', number: '', name: '', imgsrc: '' } as const;
const section = { name: '', children: [kind] } as const;

/** A category of goods. Its kinds are shown in sections. */
const category = { name: '', children: [section] } as const;

export const categoryPage = { GoodsTypeArray: [category] } as const;

export type GoodsKind = Told<typeof kind>;
export type Section = Told<typeof section>;
export type Category = Told<typeof category>;
