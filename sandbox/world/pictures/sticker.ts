// Stickers for the chat: animals with different faces, 200 by 200 units.
import type { Chance } from './paint';

/**
 * The ears have no fill of their own: they take the main colour from their group in drawSticker.
 */
const EARS: Record<string, string> = {
  cat: '<path d="M38 92V34l44 26zM162 92V34l-44 26z"/>',
  bear: '<circle cx="50" cy="54" r="24"/><circle cx="150" cy="54" r="24"/>',
};

/**
 * Eyes and mouths inherit the stroke and the missing fill of their group, so a solid shape has to
 * name its own fill.
 */
const EYES = [
  '<g fill="#332"><circle cx="72" cy="100" r="8"/><circle cx="128" cy="100" r="8"/></g>',
  '<path d="M60 104q12-16 24 0M116 104q12-16 24 0"/>',
  '<path d="M62 94l20 8-20 8M138 94l-20 8 20 8"/>',
  '<path d="M60 100h24"/><circle cx="128" cy="100" r="8" fill="#332"/>',
];

const MOUTHS = [
  '<path fill="#c2453a" d="M76 126q24 34 48 0z"/>',
  '<path d="M82 130q9 10 18 0q9 10 18 0"/>',
  '<path d="M84 140q16-16 32 0"/>',
  '<ellipse fill="#c2453a" cx="100" cy="138" rx="9" ry="12"/>',
];

/**
 * pick and colours are taken off the object and called without it, so they can't rely on this. An
 * unknown motif gets the ears of the bear.
 */
export function drawSticker({ pick, colours }: Chance, motif: string) {
  const { main } = colours();
  return (
    `<g fill="${main}">${EARS[motif] ?? EARS.bear!}<ellipse cx="100" cy="110" rx="76" ry="66"/></g>` +
    '<g fill="#fff" fill-opacity=".35"><circle cx="52" cy="124" r="12"/><circle cx="148" cy="124" r="12"/></g>' +
    `<g fill="none" stroke="#332" stroke-width="6" stroke-linecap="round" stroke-linejoin="round">${pick(EYES)}${pick(MOUTHS)}</g>`
  );
}
