// The line style of the illustrated icons: round ends, and as a rule a width of 1/16 of the icon's side.
export const INK = '#1f2a37';

export const pen = (width: number, colour: string = INK) =>
  `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;
