import * as Clipboard from 'expo-clipboard';

export const clipboard = {
  async setText(text: string) {
    await Clipboard.setStringAsync(text);
  },
};
