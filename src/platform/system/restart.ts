/** Begins anew, as after a fresh start. */
export const restart = () => location.reload();
