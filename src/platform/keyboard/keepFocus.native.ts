/** On phones a press does not move the focus. */
export const keepFocus: object = {};
