import type { Page } from '@playwright/test';

interface State {
  key: string;
  type: string;
  index: number;
  routeNames: string[];
  routes: { name: string; state?: State }[];
}

/** The navigation of the app. This function runs in the page, so it can't use anything else from this file. */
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
      const navigation = ref?.getRootState ? (ref as Root) : visit(fiber.child);
      if (navigation) return navigation;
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

/** False if the app has failed, and shows the crash screen instead. */
export const isRunning = async (page: Page) =>
  (await page.evaluateHandle(rootNavigation)).evaluate(root => !!root);

/** Opens a screen. `path` contains the names of the routes that lead to it. */
export async function openScreen(page: Page, path: readonly string[], params?: object) {
  const navigation = await page.evaluateHandle(rootNavigation);
  const [name, ...inner] = path;
  const nestedParams = inner.reduceRight<object | undefined>(
    (nested, screen) => ({ screen, params: nested }),
    params,
  );
  await navigation.evaluate((root, [to, params]) => root!.navigate(to, params), [
    name,
    nestedParams,
  ] as const);
}

/** Closes all screens above the first one, also in each tab. Otherwise covered screens would cost time. */
export async function closeScreens(page: Page) {
  const navigation = await page.evaluateHandle(rootNavigation);
  await navigation.evaluate(root => {
    for (let state: State | undefined = root!.getRootState(); state; state = state.routes[state.index]!.state)
      if (state.type === 'stack' && state.routes.length > 1)
        root!.dispatch({ type: 'POP_TO_TOP', target: state.key });
  });
}

/** The name of the visible screen. */
export const getVisibleScreen = async (page: Page) =>
  (await page.evaluateHandle(rootNavigation)).evaluate(root => root!.getCurrentRoute().name);

/** Goes back by one page. Returns false on the first screen. */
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

/** The screens inside the navigator at this path, if it has been open. */
export async function getScreensAt(page: Page, path: readonly string[]) {
  const navigation = await page.evaluateHandle(rootNavigation);
  let state: State | undefined = await navigation.evaluate(root => root!.getRootState());
  for (const name of path) state = state?.routes.findLast(route => route.name === name)?.state;
  return state?.routeNames.map(name => [...path, name]) ?? [];
}

/** The paths of all screens. This opens each tab, since the screens of a tab are only known after that. */
export async function getAllScreens(page: Page, waitUntilComplete: () => Promise<unknown>) {
  const tabs = await getScreensAt(page, ['TabBar']);
  for (const tab of tabs) {
    await openScreen(page, tab);
    await waitUntilComplete();
  }
  const inTabs = await Promise.all(tabs.map(tab => getScreensAt(page, tab)));
  return [...(await getScreensAt(page, [])).filter(([name]) => name !== 'TabBar'), ...inTabs.flat()];
}
