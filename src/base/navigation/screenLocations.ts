/** The position of a screen: in the root navigation, or in a tab. */
export interface ScreenLocation {
  tab?: string;
  screen: string;
  params?: object;
}

/** The screens of each tab, by the tab's name. The first of them opens together with the tab. */
let tabs: Readonly<Record<string, readonly string[]>> = {};
let root: readonly string[] = [];

export const TAB_BAR = 'TabBar';

/** The tab bar calls this as soon as its tabs are loaded, and when it is rendered. */
export const declareTabs = (screens: typeof tabs) => void (tabs = screens);
/** The root navigation calls this. */
export const declareRoutes = (names: readonly string[]) => void (root = names);
export const declaredRoutes = () => root;
/** False at first if the app has started with a single page, without its tabs. */
export const areTabsKnown = () => Object.keys(tabs).length > 0;

interface Nested {
  screen?: string;
  params?: object;
}

/** Other names of some screens, which pages outside this repository use. */
const otherNames: Readonly<Record<string, string>> = {
  DoctorListingWithDynamicSearch: 'DoctorListing',
  Records: 'MyRecords',
  VelmoHome: 'Home',
  VelmoTabBarView: TAB_BAR,
};

/** Whether a navigator contains the nested screen in these parameters. If it doesn't, it would ignore the request. */
export function hasNestedScreen(name: string, routeParams: object = {}): boolean {
  const { screen, params } = routeParams as Nested;
  if (!screen) return true;
  // Before the tabs are known, the tab bar has to load them.
  if (name === TAB_BAR) return !areTabsKnown() || (screen in tabs && hasNestedScreen(screen, params));
  return !(name in tabs) || tabs[name]!.includes(screen);
}

/**
 * Parameters for a tab that name no screen are meant for the tab's first screen: this adds its name. If nothing
 * changes, the same object is returned, since the navigation handles each object only once.
 */
export function addFirstScreen(name: string, routeParams?: object): object | undefined {
  const { screen, params } = (routeParams ?? {}) as Nested;
  if (name === TAB_BAR) {
    const nestedParams = screen ? addFirstScreen(screen, params) : params;
    return nestedParams === params ? routeParams : { ...routeParams, params: nestedParams };
  }
  const [first] = tabs[name] ?? [];
  return first && !screen && routeParams && Object.keys(routeParams).length
    ? { screen: first, params: routeParams }
    : routeParams;
}

/** Finds the location of a screen by any of its names, together with the parameters for the screen itself. */
export function findScreen(requestedName: string, routeParams: object = {}): ScreenLocation | undefined {
  const name = otherNames[requestedName] ?? requestedName;
  const { screen, params } = routeParams as Nested;
  if (name === TAB_BAR) return findScreen(screen ?? 'Home', params);
  const [first] = tabs[name] ?? [];
  if (first) {
    // "Home" inside of "Home" means the tab's first screen.
    if (!screen || screen === name)
      return { tab: name, screen: first, params: screen ? params : routeParams };
    return tabs[name]!.includes(screen) ? { tab: name, screen, params } : findScreen(screen, params);
  }
  if (root.includes(name)) return { screen: name, params: routeParams };
  const tab = Object.keys(tabs).find(tabName => tabs[tabName]!.includes(name));
  return tab ? { tab, screen: name, params: routeParams } : undefined;
}
