import type { IconSet } from '../types';
import { AccountIcons } from './diy/account';
import { MallIcons } from './diy/mall';
import { SceneIcons } from './diy/scenes';

export const DiyIcons: IconSet = {
  ...AccountIcons,
  ...MallIcons,
  ...SceneIcons,
  // Takes the room of an icon and shows nothing.
  'icon-diy-xxxx': { viewBox: '0 0 1024 1024', path: '' },
};
