// The app's colours. Screens read them through `Theme` of `GOD`.
import type { StatusBarStyle } from '@/platform/types';
import { tint } from './look';

/** Colours of rising and falling values. */
const STOCK_COLOR = {
  isRed: true,
  red: '#D14B64',
  redBg: 'rgba(209,75,100,.1)',
  green: '#03AD90',
  greenBg: 'rgba(3,173,144,.1)',
};

export function stockColors(isRed: boolean) {
  const { red, redBg, green, greenBg } = STOCK_COLOR;
  return isRed
    ? { BUY_COLOR: red, BUY_BG_COLOR: redBg, SALE_COLOR: green, SALE_BG_COLOR: greenBg }
    : { BUY_COLOR: green, BUY_BG_COLOR: greenBg, SALE_COLOR: red, SALE_BG_COLOR: redBg };
}

export const defaultTheme = {
  dark: false,
  StatusBarStyle: 'dark-content' as StatusBarStyle,
  theme: tint.green,
  start: tint.bright,
  end: tint.green,
  text: '#ced3e9',
  t0: '#071724',
  t1: '#9397A0',
  t2: '#AAAAAA',
  t3: '#CCCCCC',
  bg: '#071724',
  yellow: '#F0AD4E',
  green: '#01AE90',
  red: '#D0515C',
  success: tint.green,
  error: '#dc3545',
  warning: '#ffc107',
  info: '#0dcaf0',
  in: '#03ad90',
  out: '#FF8D8D',
  StockColor: { ...STOCK_COLOR },
  STOCK_IS_RED: STOCK_COLOR.isRed,
  ...stockColors(STOCK_COLOR.isRed),
  /** The app's pictures by name. */
  image: {} as Record<string, number | string>,
};

export type Theme = typeof defaultTheme;
