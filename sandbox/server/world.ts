// The state of the sandbox. Each feature keeps parts of its own; a reset takes all of them back to their seeds.
const forgetters: (() => void)[] = [];

/** State that `seed` builds when it is first asked for, and afresh after each reset. */
export function worldPart<Part>(seed: () => Part): () => Part {
  let held: { part: Part } | null = null;
  forgetters.push(() => (held = null));
  return () => (held ??= { part: seed() }).part;
}

export function resetWorld() {
  for (const forget of forgetters) forget();
}
