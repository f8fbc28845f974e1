import { resetToHome } from '@/base/navigation/home';
import type { RouteName } from '@/base/navigation/routes';
import { reportFailure } from './failure';
import { deeplinkNavigationTypeFunction, openOverPage } from './navigator';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';

/** Everything that is known of a link: its own values, those of its route, and the fields of the request. */
export interface DeepLinkParams {
  /** The route key. */
  identifier: string;
  /** What the link says, without scheme and website. */
  path: string;
  deeplinkType: LinkOrigin;
  receivedTitle: string;
  navigationParams?: Record<string, unknown>;
  [field: string]: unknown;
}

/** Opens the screen of a route key. The link stays in hand until the promise, if there is one, has settled. */
export type Redirection = (link: DeepLinkParams, from?: unknown) => unknown;
export type RedirectionTable = Record<string, Redirection>;

/** For links pressed inside the application: these open over the page with the link, and not in their tab. */
const overPages: readonly RouteName[] = [
  'DoctorListing',
  'EpharmacySearchResult',
  'EpharmacyLandingPage',
  'ProductDetails',
  'DynamicLandingPageContainer',
];

/** The first value of this name, however deep it lies. */
function findValueByKey(record: unknown, key: string): unknown {
  if (typeof record !== 'object' || record === null) return undefined;
  if (Object.hasOwn(record, key)) return (record as Record<string, unknown>)[key];
  return Object.values(record)
    .map(member => findValueByKey(member, key))
    .find(found => found !== undefined);
}

/** Opens a screen inside a tab. */
export function navigateWithTabBarAndIntermediate(tab: string, screen: RouteName, params: object = {}) {
  const isFromInside = findValueByKey(params, 'deeplinkType') === DEEPLINK_FROM.NORMAL;
  if (openOverPage(screen, params, isFromInside && overPages.includes(screen))) return;
  // With the tab's first page underneath, so that there is a way back.
  const place = { screen, params, initial: false };
  deeplinkNavigationTypeFunction('TabBar', { screen: tab, params: place });
}

/** Opens a tab, or its first page with `pop`. Where that fails, the home is better than nothing. */
export function navigateWithTabBarAndScreen(tab: string, params?: object) {
  try {
    deeplinkNavigationTypeFunction('TabBar', { screen: tab, params });
  } catch (error) {
    reportFailure(tab, params, error);
    resetToHome();
  }
}

/** What a link says in one place, where it is a word or a number. */
export const asText = (said: unknown) =>
  typeof said === 'string' || typeof said === 'number' ? String(said) : undefined;

type Params = (link: DeepLinkParams) => object;

/**
 * The parameters of these names. A screen gets no others from a link: anybody can write one, and some screens are
 * steered by their parameters.
 */
export const take =
  (...names: string[]): Params =>
  link =>
    Object.fromEntries(names.filter(name => link[name] !== undefined).map(name => [name, link[name]]));

/** What every screen may know of the place where the link was pressed. */
const aboutOrigin = take(
  'deeplinkType',
  'navigationParams',
  'exitDefault',
  'notToMoveOnHome',
  'isFromFeed',
  'pageRef',
);

const screenParams = (link: DeepLinkParams, params?: Params) => ({
  // A link can write a text here, never a record.
  ...(typeof link.navigationParams === 'object' ? link.navigationParams : {}),
  ...aboutOrigin(link),
  ...params?.(link),
});

export const inTab =
  (tab: string, screen: RouteName, params?: Params): Redirection =>
  link =>
    navigateWithTabBarAndIntermediate(tab, screen, screenParams(link, params));

export const onTop =
  (screen: RouteName, params?: Params): Redirection =>
  link =>
    deeplinkNavigationTypeFunction(screen, screenParams(link, params));
