// Whether the app is in front: in a browser, whether its page is visible.
import type { Unsubscribe } from '../listeners';
import type { AppStateName } from '../types';

const current = (): AppStateName =>
  typeof document === 'undefined' || document.visibilityState === 'visible'
    ? 'active'
    : 'background';

export const appStateSource = {
  current,
  onChange(listener: (state: AppStateName) => void): Unsubscribe {
    if (typeof document === 'undefined') return () => {};
    const report = () => listener(current());
    document.addEventListener('visibilitychange', report);
    return () => document.removeEventListener('visibilitychange', report);
  },
};
