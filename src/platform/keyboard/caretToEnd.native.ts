/** Phones put the caret at the end themselves. */
export function caretToEnd(_input: unknown) {}
