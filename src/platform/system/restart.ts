export const restart = () => location.reload();
