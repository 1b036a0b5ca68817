// The navigator of guests and review accounts. It shows the reduced app: four tabs, beginning with the mall, and the
// login screens.
import type { RouteName } from '../routes';
import { createGroup, type Tab } from './createGroup';
import { type LazyScreen, lazyScreen } from './lazyScreen';
import { userIcon } from './MainGroup';
import { sharedRoutes } from './sharedRoutes';
import { BLACK, GREEN, LIGHT, tabButton } from './tabButton';

const BOX = 24;

const tabs: Tab[] = [
  {
    name: 'Home',
    screen: lazyScreen(() => import('@/pages/mall/CheckHome')),
    button: tabButton({
      label: 'system.navigate_txt6',
      icon: {
        selected: {
          name: 'icon-diy-home2',
          size: 26,
          wrapSize: BOX,
          color: [GREEN, 'rgba(255,255,255,.8)'],
        },
        plain: { name: 'icon-diy-home1', size: 24, wrapSize: BOX },
      },
    }),
  },
  {
    name: 'MallGroup',
    screen: lazyScreen(() => import('@/pages/mall/MallGroup')),
    button: tabButton({
      label: 'system.navigate_txt7',
      icon: {
        selected: {
          name: 'icon-fenlei',
          size: 24,
          wrapSize: BOX,
          color: [GREEN, GREEN, '#fff', GREEN],
        },
        plain: {
          name: 'icon-fenlei',
          size: 24,
          wrapSize: BOX,
          color: ['transparent', BLACK, BLACK, BLACK],
        },
      },
      hasDot: true,
    }),
  },
  {
    name: 'CustomerService',
    screen: lazyScreen(() => import('@/pages/account/CustomerService')),
    button: tabButton({
      label: 'system.navigate_txt8',
      icon: {
        selected: {
          name: 'icon-diy-message',
          size: 22,
          wrapSize: BOX,
          color: [GREEN, GREEN, LIGHT],
        },
        plain: { name: 'icon-diy-message', size: 22, wrapSize: BOX, color: [BLACK, LIGHT, BLACK] },
      },
      needsLogin: true,
    }),
  },
  {
    name: 'User',
    screen: lazyScreen(() => import('@/pages/account/review/User')),
    button: tabButton({ label: 'system.navigate_txt9', icon: userIcon, needsLogin: true }),
  },
];

const routes: Partial<Record<RouteName, LazyScreen>> = {
  ...sharedRoutes,
  Login: lazyScreen(() => import('@/pages/account/Login')),
  LoginCheck: lazyScreen(() => import('@/pages/account/LoginCheck')),
};

export const CheckGroup = createGroup(tabs, routes);
