import type {
  NavigationAction,
  ParamListBase,
  PartialState,
  Router,
  StackNavigationState,
  TabNavigationState,
} from '@react-navigation/native';
import { fits, forScreen, TAB_BAR } from './places';
import { adaptParams } from './taking';

type State = StackNavigationState<ParamListBase>;
interface Named {
  name: string;
  params?: object;
}

const within = <Wanted extends Named>(wanted: Wanted) => {
  const params = forScreen(wanted.name, wanted.params);
  return params === wanted.params ? wanted : { ...wanted, params };
};
/** A page can have the name of a tab. In a stack only the tab bar holds others. */
const inStack = <Wanted extends Named>(wanted: Wanted) => (wanted.name === TAB_BAR ? within(wanted) : wanted);

/**
 * An action as the navigation inside of a route understands it. One for a screen that is elsewhere would end there without
 * a word: without an answer it reaches whoever knows where the screen is (`openUnhandled`).
 */
function heeded<Action extends NavigationAction>(action: Action, place: typeof within): Action | undefined {
  const { payload, type } = action as {
    payload?: Partial<Named> & { routes?: readonly Named[] };
    type: string;
  };
  const { name, params, routes } = payload ?? {};
  if (routes)
    return routes.every(route => fits(route.name, route.params))
      ? { ...action, payload: { ...payload, routes: routes.map(place) } }
      : undefined;
  if (!name) return action;
  if (!fits(name, params)) return undefined;
  const now = place({ ...payload, name });
  // There is never a second tab bar.
  return name === TAB_BAR && ['NAVIGATE', 'PUSH'].includes(type)
    ? { ...action, type: 'NAVIGATE', payload: { ...now, pop: true } }
    : { ...action, payload: now };
}

/** For the tab bar. */
export const tabRouter = <Action extends NavigationAction>(
  router: Router<TabNavigationState<ParamListBase>, Action>,
): Partial<typeof router> => ({
  getStateForAction(state, action, options) {
    const wanted = heeded(action, within);
    return wanted ? router.getStateForAction(state, wanted, options) : null;
  },
});

function withTaken<Kept extends State | PartialState<State>>(state: Kept): Kept {
  const routes = state.routes.map(route => adaptParams(route));
  return routes.every((route, at) => route === state.routes[at]) ? state : { ...state, routes };
}

/** Drops a push that would put the same page over itself, as a double tap does. */
function isTwice({ routes }: State | PartialState<State>) {
  try {
    const [under, over] = routes.slice(-2).map(({ name, params }) => JSON.stringify([name, params]));
    return under === over;
  } catch {
    // What pages outside hand over can hold whatever they like, a whole navigation, too.
    return false;
  }
}

/** For every stack. */
export const stackRouter = <Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<typeof router> => ({
  getInitialState: options => withTaken(router.getInitialState(options)),
  getRehydratedState: (state, options) => withTaken(router.getRehydratedState(state, options)),
  getStateForAction(state, action, options) {
    const wanted = heeded(action, inStack);
    const next = wanted ? router.getStateForAction(state, wanted, options) : null;
    if (!next || next === state) return next;
    const now = withTaken(next);
    return action.type === 'PUSH' && isTwice(now) ? state : now;
  },
});
