import type {
  NavigationAction,
  ParamListBase,
  PartialState,
  Router,
  StackNavigationState,
  TabNavigationState,
} from '@react-navigation/native';
import { adaptParams } from './paramAdapters';
import { hasNestedScreen, addFirstScreen, TAB_BAR } from './screenLocations';

type State = StackNavigationState<ParamListBase>;
interface RouteRequest {
  name: string;
  params?: object;
}

/** If a request names a tab but no screen, this adds the tab's first screen. */
const completeRequest = <Request extends RouteRequest>(request: Request) => {
  const params = addFirstScreen(request.name, request.params);
  return params === request.params ? request : { ...request, params };
};
/** In a stack, only the tab bar contains other screens. Some other screens just have the same name as a tab. */
const completeRequestInStack = <Request extends RouteRequest>(request: Request) =>
  request.name === TAB_BAR ? completeRequest(request) : request;

/**
 * Prepares an action for the navigators inside of a route. Returns undefined if the screen is in another navigator:
 * then the action stays unhandled and reaches `openUnhandled`, which knows all screens. Otherwise the navigator would
 * ignore the action silently.
 */
function prepareAction<Action extends NavigationAction>(
  action: Action,
  complete: typeof completeRequest,
): Action | undefined {
  const { payload, type } = action as {
    payload?: Partial<RouteRequest> & { routes?: readonly RouteRequest[] };
    type: string;
  };
  const { name, params, routes } = payload ?? {};
  if (routes)
    return routes.every(route => hasNestedScreen(route.name, route.params))
      ? { ...action, payload: { ...payload, routes: routes.map(complete) } }
      : undefined;
  if (!name) return action;
  if (!hasNestedScreen(name, params)) return undefined;
  const request = complete({ ...payload, name });
  // Never open a second tab bar.
  return name === TAB_BAR && ['NAVIGATE', 'PUSH'].includes(type)
    ? { ...action, type: 'NAVIGATE', payload: { ...request, pop: true } }
    : { ...action, payload: request };
}

/** The router of the tab bar. */
export const tabRouter = <Action extends NavigationAction>(
  router: Router<TabNavigationState<ParamListBase>, Action>,
): Partial<typeof router> => ({
  getStateForAction(state, action, options) {
    const preparedAction = prepareAction(action, completeRequest);
    return preparedAction ? router.getStateForAction(state, preparedAction, options) : null;
  },
});

function adaptRoutes<SomeState extends State | PartialState<State>>(state: SomeState): SomeState {
  const routes = state.routes.map(route => adaptParams(route));
  return routes.every((route, index) => route === state.routes[index]) ? state : { ...state, routes };
}

/** Whether the last two screens are the same, as after a double tap. The second one is dropped then. */
function hasDuplicateOnTop({ routes }: State | PartialState<State>) {
  try {
    const [previousScreen, topScreen] = routes
      .slice(-2)
      .map(({ name, params }) => JSON.stringify([name, params]));
    return previousScreen === topScreen;
  } catch {
    // Pages outside this repository may pass parameters that can't be serialized, such as a whole navigation object.
    return false;
  }
}

/** The router of all stacks. */
export const stackRouter = <Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<typeof router> => ({
  getInitialState: options => adaptRoutes(router.getInitialState(options)),
  getRehydratedState: (state, options) => adaptRoutes(router.getRehydratedState(state, options)),
  getStateForAction(state, action, options) {
    const preparedAction = prepareAction(action, completeRequestInStack);
    const nextState = preparedAction ? router.getStateForAction(state, preparedAction, options) : null;
    if (!nextState || nextState === state) return nextState;
    const adaptedState = adaptRoutes(nextState);
    return action.type === 'PUSH' && hasDuplicateOnTop(adaptedState) ? state : adaptedState;
  },
});
