import { resetToHome } from '@/base/navigation/home';
import type { RouteName } from '@/base/navigation/routes';
import { reportFailure } from './failure';
import { deeplinkNavigationTypeFunction, openOverPage } from './navigator';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';

/** All data of a link: its own parameters, those of its route string, and the fields of the request. */
export interface DeepLinkParams {
  /** The route key. */
  identifier: string;
  /** The link without scheme and website. */
  path: string;
  deeplinkType: LinkOrigin;
  receivedTitle: string;
  navigationParams?: Record<string, unknown>;
  [field: string]: unknown;
}

/** Opens the screen of a route key. If it returns a promise, the link is being opened until the promise settles. */
export type Redirection = (link: DeepLinkParams, from?: unknown) => unknown;
export type RedirectionTable = Record<string, Redirection>;

/** If a link to these pages was pressed inside the app, they open above the current page, and not in their tab. */
const pagesOnTop: readonly RouteName[] = [
  'DoctorListing',
  'EpharmacySearchResult',
  'EpharmacyLandingPage',
  'ProductDetails',
  'DynamicLandingPageContainer',
];

/** The first value with this name, at any depth. */
function findValueByKey(record: unknown, key: string): unknown {
  if (typeof record !== 'object' || record === null) return undefined;
  if (Object.hasOwn(record, key)) return (record as Record<string, unknown>)[key];
  return Object.values(record)
    .map(member => findValueByKey(member, key))
    .find(value => value !== undefined);
}

/** Opens a screen inside a tab. */
export function navigateWithTabBarAndIntermediate(tab: string, screen: RouteName, params: object = {}) {
  const isFromInside = findValueByKey(params, 'deeplinkType') === DEEPLINK_FROM.NORMAL;
  if (openOverPage(screen, params, isFromInside && pagesOnTop.includes(screen))) return;
  // With `initial: false` the first page of the tab is below this screen, so that the user can return to it.
  const innerTarget = { screen, params, initial: false };
  deeplinkNavigationTypeFunction('TabBar', { screen: tab, params: innerTarget });
}

/** Opens a tab, or its first page with `pop`. If this fails, the home screen opens. */
export function navigateWithTabBarAndScreen(tab: string, params?: object) {
  try {
    deeplinkNavigationTypeFunction('TabBar', { screen: tab, params });
  } catch (error) {
    reportFailure(tab, params, error);
    resetToHome();
  }
}

/** The value as a text, if it is a text or a number. */
export const asText = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;

type GetParams = (link: DeepLinkParams) => object;

/**
 * Picks the parameters with these names. A screen gets no others from a link, because anybody can write a link, and
 * some parameters change what a screen does.
 */
export const pickParams =
  (...names: string[]): GetParams =>
  link =>
    Object.fromEntries(names.filter(name => link[name] !== undefined).map(name => [name, link[name]]));

/** The parameters about the place where the link was pressed, which every screen gets. */
const pickOriginParams = pickParams(
  'deeplinkType',
  'navigationParams',
  'exitDefault',
  'notToMoveOnHome',
  'isFromFeed',
  'pageRef',
);

const screenParams = (link: DeepLinkParams, params?: GetParams) => ({
  // In a link itself this can only be a text, and never an object.
  ...(typeof link.navigationParams === 'object' ? link.navigationParams : {}),
  ...pickOriginParams(link),
  ...params?.(link),
});

export const getTabScreenOpener =
  (tab: string, screen: RouteName, params?: GetParams): Redirection =>
  link =>
    navigateWithTabBarAndIntermediate(tab, screen, screenParams(link, params));

export const getScreenOpener =
  (screen: RouteName, params?: GetParams): Redirection =>
  link =>
    deeplinkNavigationTypeFunction(screen, screenParams(link, params));
