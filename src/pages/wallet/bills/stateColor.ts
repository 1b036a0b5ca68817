import { tint } from '@/app/look';

const COLORS = ['#AAAAAA', '#CCB300', '#00C986', tint.red];

/** Returns undefined for an unknown state of an order or a contract; its text then has the usual colour. */
export const stateColor = (state: unknown) => COLORS[Number(state)];
