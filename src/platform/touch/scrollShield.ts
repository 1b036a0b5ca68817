// For scrollers inside a sheet that can be dragged away: a finger that scrolls must not move the sheet as well.
import { PanResponder } from 'react-native';

/** Below the distance from which a sheet follows the finger. */
const SLOP = 4;

export const scrollShield = PanResponder.create({
  onMoveShouldSetPanResponder: (_event, { dy }) => Math.abs(dy) > SLOP,
  onPanResponderTerminationRequest: () => false,
  onShouldBlockNativeResponder: () => false,
}).panHandlers;
