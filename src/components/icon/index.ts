// Screens import `Icon` from here. The tab bar and messages import ./Icon, which loads only the few icons they need.
import './allIcons';

export { Icon, type IconProps } from './Icon';
export type { IconColor, IconEntry, IconSet } from './types';
