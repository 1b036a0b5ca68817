// Screens draw from here. What shows before any of them takes `Icon` by itself, which knows the frame's icons only.
import './allIcons';

export { Icon, type IconProps } from './Icon';
export type { IconColor, IconEntry, IconSet } from './types';
