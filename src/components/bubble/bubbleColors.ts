/** Behind the user's own words, behind those of others, and the words themselves. */
export const bubbleColors = { own: '#95ec69', others: '#fff', ink: '#0f1708' } as const;
