import type { IconSet } from '../types';
import { AccountIcons } from './diy/account';
import { MallIcons } from './diy/mall';
import { SceneIcons } from './diy/scenes';

export const DiyIcons: IconSet = {
  ...AccountIcons,
  ...MallIcons,
  ...SceneIcons,
  // An empty icon that only takes up space.
  'icon-diy-xxxx': { viewBox: '0 0 1024 1024', path: '' },
};
