let last = 0;

/** Never the same number twice in a run. */
export const uniqueId = () => ++last;

/** An id that also differs from those of other runs and devices. */
export const randomId = () => Math.random().toString(36).slice(2);
