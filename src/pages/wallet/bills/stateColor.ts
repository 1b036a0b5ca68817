import { tint } from '@/app/look';

const COLORS = ['#AAAAAA', '#CCB300', '#00C986', tint.red];

/** Where there is no colour for the state of an order or a contract, its text looks like the others. */
export const stateColor = (state: unknown) => COLORS[Number(state)];
