// How a route name finds its screen: a name that is on the stack already is gone back to, and the name of a tab
// leads back to the tabs.
import type {
  CommonNavigationAction,
  NavigationAction,
  ParamListBase,
  Router,
  StackNavigationState,
} from '@react-navigation/native';

type State = StackNavigationState<ParamListBase>;
type NavigateAction = Extract<CommonNavigationAction, { type: 'NAVIGATE' }>;

export const HOME_ROUTE = 'Index';

export const backToRoute =
  (tabs: readonly string[]) =>
  <Action extends NavigationAction>(
    original: Router<State, Action>,
  ): Partial<Router<State, Action>> => ({
    getStateForAction(state, action, options) {
      if (action.type !== 'NAVIGATE') return original.getStateForAction(state, action, options);
      const { payload } = action as unknown as NavigateAction;
      const { name, params } = payload;
      const isTab = !options.routeNames.includes(name) && tabs.includes(name);
      const target = isTab ? { name: HOME_ROUTE, params: { screen: name, params } } : payload;
      const backwards = { ...action, payload: { ...target, pop: true } };
      return original.getStateForAction(state, backwards, options);
    },
  });
