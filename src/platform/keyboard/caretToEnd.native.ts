/** Phones put it there themselves. */
export function caretToEnd(_input: unknown) {}
