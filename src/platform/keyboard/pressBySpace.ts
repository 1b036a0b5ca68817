/** Settings of what is ticked: react-native-web presses buttons alone by the space bar. */
export const pressBySpace = (press: () => void): object => ({
  onKeyDown(event: KeyboardEvent) {
    if (event.key !== ' ') return;
    // The page would scroll.
    event.preventDefault();
    press();
  },
});
