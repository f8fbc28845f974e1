import { PROVIDER_RETURN_PATH } from '@/server/network/endpoints/loginService';
import { errorToast } from '@/server/network/toasts';
import { setGuestLinkOpener } from '@/server/session/journeys';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { setDeeplinkLoader } from '@/base/navigation/overlays';
import { store } from '@/base/store/handle';
import { UserManager } from '@/base/store/singletons/userManager';
import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { isValidUrl } from '@/base/helpers/links';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { attribution } from '@/platform/analytics/attribution';
import { openBrowserTab } from '@/platform/browserTab';
import { deviceEvents } from '@/platform/events';
import { isGuestUserNotAllowed, leadsToSignIn } from './accountOnly';
import { isForeign, isOwnLink, isPdf, isShortLink, isWebsitePage, ownerOf, pathOf, queryOf } from './address';
import { reportFailure } from './failure';
import { parseDynamicDeepLinks, redirectionOf } from './families';
import { prepareGuest } from './guest';
import { deeplinkNavigationTypeFunction, meanwhile, takeNavigatorFor } from './navigator';
import type { DeepLinkParams } from './opener';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';
import { deepLinkFromNotification } from './push';
import { linkOf, type DeepLinkRequest } from './request';
import { withoutQuery } from './routeString';

const manager = UserManager.getInstance();

/** A social sign-in comes back to the application by a link too, which the sign-in itself handles. */
const isForRouter = (link: string) =>
  link &&
  !link.startsWith('fb') &&
  !link.includes('/oauth2redirect') &&
  !link.includes(`//${PROVIDER_RETURN_PATH}`);

/** The address behind a short link; the link itself when the service doesn't know it in time. */
const resolveDeepLinkUrl = (link: string) =>
  acrossSessions.within(SHORT_TIMEOUT_MS, attribution.resolveDeepLink(link)).then(
    address => address || link,
    () => link,
  );

function openPage(uri: string, title: string) {
  if (isWebsitePage(uri)) deeplinkNavigationTypeFunction('Webview', { uri, title });
  // On an iPhone it settles when the person has closed the tab.
  else if (isValidUrl(uri)) void openBrowserTab(uri);
}

function openDocument(resource: string) {
  if (!isValidUrl(resource)) return;
  deeplinkNavigationTypeFunction('PdfViewer', { title: ownerOf(resource), resourceType: 'url', resource });
  manager.setLastProcessedDeeplink(null);
}

/** A link that has started the application arrives before the flags that say which families of links are on. */
async function switchesHaveCome() {
  for (let waited = 0; !App_Common_Configs.APP_CONFIG_FLAGS && waited < SHORT_TIMEOUT_MS; waited += 50)
    await new Promise(resolve => setTimeout(resolve, 50));
}

async function openScreen(link: string, request: DeepLinkRequest, known: object, from: unknown) {
  await meanwhile(switchesHaveCome());
  const path = pathOf(link);
  const route = parseDynamicDeepLinks(path);
  const key = withoutQuery(route);
  manager.setLastProcessedDeeplink(key);
  const params = { ...queryOf(route), identifier: key, ...known, path } as DeepLinkParams;
  if (!store.getState().userReducer.loggedInUser.userId) {
    if (isGuestUserNotAllowed(key, params)) {
      manager.setGuestDeeplinkData(request);
      return deeplinkNavigationTypeFunction('LoginSSO', { isFromDeeplink: true });
    }
    if (!leadsToSignIn(key)) await meanwhile(prepareGuest());
  }
  return redirectionOf(key)?.(params, from);
}

async function follow(origin: LinkOrigin, request: DeepLinkRequest, from: unknown) {
  const received = linkOf(request);
  const link = isShortLink(received) ? await meanwhile(resolveDeepLinkUrl(received)) : received;
  manager.setLastProcessedDeeplink(received);

  const { title = '' } = request;
  const query = { ...queryOf(link), ...queryOf(received) };
  const known = { receivedTitle: title, deeplinkType: origin, ...request, ...query };
  if (isPdf(link)) openDocument(link);
  else if (query.openInBrowser && !isOwnLink(received)) await openWebAddress(request.desktoplink || received);
  else if (query.openInAppBrowser || isForeign(link)) openPage(link, title);
  else await openScreen(link, request, known, from);
}

const router = {
  deepLinkFromNotification,

  /**
   * Opens what a link leads to. `from` is for the screen behind it: the carousel in which it was pressed, say. Never
   * fails, and ends every link alike: the busy indicator goes, and whoever waits for the link hears of it.
   */
  async handleDeeplinks(origin: LinkOrigin, request: DeepLinkRequest, from?: unknown) {
    const isReplaced = isForRouter(linkOf(request)) ? takeNavigatorFor(origin) : undefined;
    if (manager.values.isSplashProcessed) setDeeplinkLoader(true);
    let stop = () => {};
    const isOver = new Promise<void>(resolve => (stop = onSessionEnd(resolve)));
    try {
      if (isReplaced) await Promise.race([follow(origin, request, from), isOver]);
    } catch (error) {
      // Requests report their failures themselves. Whoever has pressed the link hears why nothing opens.
      if (isReplaced?.()) return;
      if (error instanceof Error) reportFailure(origin, undefined, error);
      else errorToast(error);
    } finally {
      stop();
      // The newer link has the loader now.
      if (!isReplaced?.()) {
        setDeeplinkLoader(false);
        deviceEvents.emit('initialDeeplinkProcessed', true);
      }
    }
  },
};

// What a guest had to sign in for opens afterwards.
setGuestLinkOpener(link => void router.handleDeeplinks(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, { ...link }));

/** The one place where a link becomes a screen. */
export const DeepLink = { getInstance: () => router };
