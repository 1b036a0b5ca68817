/** Props for checkboxes: react-native-web supports the space bar only for buttons. */
export const pressBySpace = (press: () => void): object => ({
  onKeyDown(event: KeyboardEvent) {
    if (event.key !== ' ') return;
    // Otherwise the page scrolls.
    event.preventDefault();
    press();
  },
});
