/** Amounts and codes are set in a face of their own. */
export const FIGURES = { fontFamily: 'DINPro-Medium' };
