/**
 * Turns the screen off while something covers its upper end. Otherwise the cheek presses the buttons of a call. Browsers
 * can't do this.
 */
export function darkenAtEar(_isOn: boolean) {}
