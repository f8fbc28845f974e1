import type { Page } from '@playwright/test';

interface State {
  key: string;
  type: string;
  index: number;
  routeNames: string[];
  routes: { name: string; state?: State }[];
}

/** The application's own navigation. This runs inside the page, so it can use nothing else from this file. */
function rootNavigation() {
  type Root = {
    getRootState(): State;
    getCurrentRoute(): { name: string };
    goBack(): void;
    navigate(to?: string, params?: object): void;
    dispatch(action: object): void;
  };
  interface Fiber {
    ref?: Partial<Root> | null;
    memoizedProps?: { ref?: Partial<Root> } | null;
    child?: Fiber;
    sibling?: Fiber;
  }
  const visit = (first?: Fiber): Root | undefined => {
    for (let fiber = first; fiber; fiber = fiber.sibling) {
      const ref = fiber.ref ?? fiber.memoizedProps?.ref;
      const found = ref?.getRootState ? (ref as Root) : visit(fiber.child);
      if (found) return found;
    }
    return undefined;
  };
  const root = document.getElementById('root') as unknown as Record<
    string,
    { stateNode: { current: Fiber } }
  >;
  const key = Object.keys(root).find(name => name.startsWith('__reactContainer'))!;
  return visit(root[key]!.stateNode.current);
}

/** Whether the application is still there, and not the page that stands in for it when drawing has failed. */
export const isRunning = async (page: Page) =>
  (await page.evaluateHandle(rootNavigation)).evaluate(root => !!root);

/** Opens a screen by the names of the routes that lead to it. */
export async function open(page: Page, path: readonly string[], params?: object) {
  const navigation = await page.evaluateHandle(rootNavigation);
  const [name, ...inner] = path;
  const given = inner.reduceRight<object | undefined>(
    (nested, screen) => ({ screen, params: nested }),
    params,
  );
  await navigation.evaluate((root, [to, what]) => root!.navigate(to, what), [name, given] as const);
}

/** Closes the screens above the first one, in each tab too: those that nobody sees any more take time. */
export async function leave(page: Page) {
  const navigation = await page.evaluateHandle(rootNavigation);
  await navigation.evaluate(root => {
    for (let state: State | undefined = root!.getRootState(); state; state = state.routes[state.index]!.state)
      if (state.type === 'stack' && state.routes.length > 1)
        root!.dispatch({ type: 'POP_TO_TOP', target: state.key });
  });
}

/** The name of the screen that somebody looks at. */
export const screenInSight = async (page: Page) =>
  (await page.evaluateHandle(rootNavigation)).evaluate(root => root!.getCurrentRoute().name);

/** Goes back by one page. False on the first screen, behind which there is none. */
export async function goBack(page: Page) {
  const navigation = await page.evaluateHandle(rootNavigation);
  return navigation.evaluate(root => {
    for (let state: State | undefined = root!.getRootState(); state; state = state.routes[state.index]!.state)
      if (state.type === 'stack' && state.index > 0) {
        root!.goBack();
        return true;
      }
    return false;
  });
}

/** The screens of the navigation that this path leads to, once it has been open. */
export async function screensIn(page: Page, path: readonly string[]) {
  const navigation = await page.evaluateHandle(rootNavigation);
  let state: State | undefined = await navigation.evaluate(root => root!.getRootState());
  for (const name of path) state = state?.routes.findLast(route => route.name === name)?.state;
  return state?.routeNames.map(name => [...path, name]) ?? [];
}

/** All screens that can be opened from here. Those of a tab are known once it has been open. */
export async function allScreens(page: Page, complete: () => Promise<unknown>) {
  const tabs = await screensIn(page, ['TabBar']);
  for (const tab of tabs) {
    await open(page, tab);
    await complete();
  }
  const inTabs = await Promise.all(tabs.map(tab => screensIn(page, tab)));
  return [...(await screensIn(page, [])).filter(([name]) => name !== 'TabBar'), ...inTabs.flat()];
}
