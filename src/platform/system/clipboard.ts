export const clipboard = {
  async setText(text: string) {
    if (navigator.clipboard) return navigator.clipboard.writeText(text);
    // `navigator.clipboard` exists only with https.
    const field = document.createElement('textarea');
    field.value = text;
    document.body.append(field);
    field.select();
    document.execCommand('copy');
    field.remove();
  },
};
