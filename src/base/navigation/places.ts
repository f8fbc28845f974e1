/** Where a screen is: in the root navigation, or in one of the tabs. */
export interface ScreenLocation {
  tab?: string;
  screen: string;
  params?: object;
}

/** By the name of each tab its screens, the first one first. */
let tabs: Readonly<Record<string, readonly string[]>> = {};
let root: readonly string[] = [];

export const TAB_BAR = 'TabBar';

/** Each is told by whoever draws it, the tabs also as soon as they are loaded. */
export const declareTabs = (screens: typeof tabs) => void (tabs = screens);
export const declareRoutes = (names: readonly string[]) => void (root = names);
export const declaredRoutes = () => root;
/** The application can have started with one page alone. */
export const areTabsKnown = () => Object.keys(tabs).length > 0;

interface Nested {
  screen?: string;
  params?: object;
}

/** Names under which pages outside this repository know a screen. */
const otherNames: Readonly<Record<string, string>> = {
  DoctorListingWithDynamicSearch: 'DoctorListing',
  Records: 'MyRecords',
  VelmoHome: 'Home',
  VelmoTabBarView: TAB_BAR,
};

/** Whether the navigation that these parameters are for has the screen that they name. Otherwise it would drop it. */
export function fits(name: string, given: object = {}): boolean {
  const { screen, params } = given as Nested;
  if (!screen) return true;
  // As long as no tab is known, the tab bar has to load them first.
  if (name === TAB_BAR) return !areTabsKnown() || (screen in tabs && fits(screen, params));
  return !(name in tabs) || tabs[name]!.includes(screen);
}

/**
 * What is given to a tab without a screen of it is for its first one. Where nothing changes it is the same record: the
 * navigation follows each once.
 */
export function forScreen(name: string, given?: object): object | undefined {
  const { screen, params } = (given ?? {}) as Nested;
  if (name === TAB_BAR) {
    const inner = screen ? forScreen(screen, params) : params;
    return inner === params ? given : { ...given, params: inner };
  }
  const [first] = tabs[name] ?? [];
  return first && !screen && given && Object.keys(given).length ? { screen: first, params: given } : given;
}

/** Where a name leads that somebody uses from anywhere, with the parameters that are for the screen itself. */
export function findScreen(called: string, given: object = {}): ScreenLocation | undefined {
  const name = otherNames[called] ?? called;
  const { screen, params } = given as Nested;
  if (name === TAB_BAR) return findScreen(screen ?? 'Home', params);
  const [first] = tabs[name] ?? [];
  if (first) {
    // "Home" in "Home" is its first page.
    if (!screen || screen === name) return { tab: name, screen: first, params: screen ? params : given };
    return tabs[name]!.includes(screen) ? { tab: name, screen, params } : findScreen(screen, params);
  }
  if (root.includes(name)) return { screen: name, params: given };
  const tab = Object.keys(tabs).find(one => tabs[one]!.includes(name));
  return tab ? { tab, screen: name, params: given } : undefined;
}
