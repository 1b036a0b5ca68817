// Opens screens by route name. If the screen is already on the stack, the app goes back to it; the name of a tab goes
// back to the tabs.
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
