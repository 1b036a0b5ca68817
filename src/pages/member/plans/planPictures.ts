// Pictures for the plans: a star, a crown, a moon and a gift.
const tile = (top: string, bottom: string, sign: string) =>
  `<svg viewBox="0 0 64 64"><defs><linearGradient id="ground" x1="0" y1="0" x2="1" y2="1">` +
  `<stop offset="0" stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient></defs>` +
  `<rect width="64" height="64" rx="18" fill="url(#ground)"/>` +
  `<g fill="#fff" stroke="#fff" stroke-linecap="round" stroke-linejoin="round">${sign}</g></svg>`;

/** The index is the plan's position in the list. */
export const PLAN_PICTURES = [
  tile(
    '#7fd8f5',
    '#2f9fd6',
    '<path stroke-width="4" d="m32 15 5.2 10.8 11.8 1.6-8.6 8.2 2.1 11.800L32 41.700l-10.5 5.7 2.1-11.8-8.6-8.2 11.8-1.600z"/>',
  ),
  tile(
    '#ffd36b',
    '#f29a1f',
    '<path stroke-width="4" d="m14 23 9.5 8L32 17l8.5 14 9.5-8-3.5 19h-29z"/><path fill="none" stroke-width="4" d="M19 49h26"/>',
  ),
  tile(
    '#b3a4fb',
    '#7a63e0',
    '<path stroke-width="3" d="M30 15a18 18 0 1 0 19 24 15 15 0 0 1-19-24z"/><path stroke="none" d="m46 14 1.8 4.200L52 20l-4.2 1.800L46 26l-1.8-4.200L40 20l4.2-1.800z"/>',
  ),
  tile(
    '#ff9f9b',
    '#ea5a62',
    '<rect stroke="none" x="14" y="24" width="36" height="9" rx="2.5"/><path stroke="none" d="M17 36h13v14H20a3 3 0 0 1-3-3zM34 36h13v11a3 3 0 0 1-3 3H34z"/><path fill="none" stroke-width="3.5" d="M32 23c-3-9-13-10-13-4 0 4 7 4 13 4 6 0 13 0 13-4 0-6-10-5-13 4z"/>',
  ),
] as const;
