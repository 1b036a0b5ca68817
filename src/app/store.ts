// The app store: named slices of state that screens can subscribe to without a provider.
import { createListeners } from '@/platform/listeners';

import { ownedByUser } from './session/ownership';

interface AppState {
  navigator: { tabBarBadge: number | '' };
}

type Action = {
  [Slice in keyof AppState]: { slice: Slice; state: AppState[Slice] };
}[keyof AppState];

const listeners = createListeners<[]>();
let state: AppState = { navigator: { tabBarBadge: '' } };

export const store = {
  getState: () => state,
  subscribe: listeners.add,
  dispatch({ slice, state: value }: Action) {
    state = { ...state, [slice]: value };
    listeners.emit();
  },
};

const noBadge: Action = { slice: 'navigator', state: { tabBarBadge: '' } };
ownedByUser({ reset: () => store.dispatch(noBadge) });

/** Sets the badge of the tab bar; 1 shows the red dot. */
export const refresh = (tabBarBadge: number): Action => ({
  slice: 'navigator',
  state: { tabBarBadge },
});
