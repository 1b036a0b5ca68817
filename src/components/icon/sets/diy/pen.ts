// The illustrated icons share one pen: round ends, one ink, one weight (a sixteenth of the side).
export const INK = '#1f2a37';

export const pen = (width: number, colour: string = INK) =>
  `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;
