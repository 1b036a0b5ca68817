/** `own` and `others` are backgrounds of sent and received messages, `ink` is the text colour. */
export const bubbleColors = { own: '#95ec69', others: '#fff', ink: '#0f1708' } as const;
