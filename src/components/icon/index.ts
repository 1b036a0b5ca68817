export { Icon, type IconProps } from './Icon';
export type { IconColor, IconEntry, IconSet } from './types';
