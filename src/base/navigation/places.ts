/** Where a screen is: in the root navigation, or in one of the tabs. */
export interface Place {
  tab?: string;
  screen: string;
  params?: object;
}

/** By the name of each tab its screens, the first one first. */
let tabs: Readonly<Record<string, readonly string[]>> = {};
let root: readonly string[] = [];

export const TAB_BAR = 'TabBar';

/** Each is told by whoever draws it: the root navigation at the start, the tabs when they first open. */
export const declareTabs = (screens: typeof tabs) => void (tabs = screens);
export const declareRoutes = (names: readonly string[]) => void (root = names);
export const declaredRoutes = () => root;

interface Nested {
  screen?: string;
  params?: object;
}

/** Names under which pages outside this repository know a screen. */
const otherNames: Readonly<Record<string, string>> = { VelmoHome: 'Home', Records: 'MyRecords' };

/** Whether the navigation that these parameters are for has the screen that they name. Otherwise it would drop it. */
export function fits(name: string, given: object = {}): boolean {
  const { screen, params } = given as Nested;
  if (!screen) return true;
  if (name === TAB_BAR) return !Object.keys(tabs).length || (screen in tabs && fits(screen, params));
  return !(name in tabs) || tabs[name]!.includes(screen);
}

/** What is given to a tab without a screen of it is for its first one. */
export function forScreen(name: string, given?: object): object | undefined {
  const { screen, params } = (given ?? {}) as Nested;
  if (name === TAB_BAR) return screen ? { ...given, params: forScreen(screen, params) } : given;
  const [first] = tabs[name] ?? [];
  return first && !screen && given && Object.keys(given).length ? { screen: first, params: given } : given;
}

/** Where a name leads that somebody uses from anywhere, with the parameters that are for the screen itself. */
export function placeOf(called: string, given: object = {}): Place | undefined {
  const name = otherNames[called] ?? called;
  const { screen, params } = given as Nested;
  if (name === TAB_BAR) return placeOf(screen ?? 'Home', params);
  const [first] = tabs[name] ?? [];
  if (first) {
    // "Home" in "Home" is its first page.
    if (!screen || screen === name) return { tab: name, screen: first, params: screen ? params : given };
    return tabs[name]!.includes(screen) ? { tab: name, screen, params } : placeOf(screen, params);
  }
  if (root.includes(name)) return { screen: name, params: given };
  const tab = Object.keys(tabs).find(one => tabs[one]!.includes(name));
  return tab ? { tab, screen: name, params: given } : undefined;
}
