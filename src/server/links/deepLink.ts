import { App_Common_Configs } from '@/base/helpers/flagsAppCommon';
import { isValidUrl } from '@/base/helpers/links';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { acrossSessions, SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { onSessionEnd } from '@/base/helpers/sessionBound';
import { setDeeplinkLoader } from '@/base/navigation/overlays';
import { UserManager } from '@/base/store/singletons/userManager';
import { store } from '@/base/store/store';
import { attribution } from '@/platform/analytics/attribution';
import { openBrowserTab } from '@/platform/browserTab';
import { deviceEvents } from '@/platform/events';
import { PROVIDER_RETURN_PATH } from '@/server/network/endpoints/loginService';
import { errorToast } from '@/server/network/toasts';
import { setGuestLinkOpener } from '@/server/session/journeys';
import { isGuestUserNotAllowed, opensSignIn } from './accountOnly';
import {
  isExternalPage,
  isOwnLink,
  isPdf,
  isShortLink,
  isWebsitePage,
  getSiteName,
  pathOf,
  queryOf,
  withOwnScheme,
} from './address';
import { reportFailure } from './failure';
import { parseDynamicDeepLinks, findRedirection } from './families';
import { prepareGuest } from './guest';
import { deeplinkNavigationTypeFunction, unlessReplaced, startLink } from './navigator';
import type { DeepLinkParams } from './opener';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';
import { deepLinkFromNotification } from './push';
import { linkOf, type DeepLinkRequest } from './request';
import { withoutQuery } from './routeString';

const manager = UserManager.getInstance();

/** Whether the router handles the link. The links that complete a social sign-in are handled by the sign-in itself. */
const isForRouter = (link: string) =>
  link &&
  !link.startsWith('fb') &&
  !link.includes('/oauth2redirect') &&
  !link.includes(`//${PROVIDER_RETURN_PATH}`);

/** The target of a short link; the link itself if the service doesn't answer in time. */
const resolveDeepLinkUrl = (link: string) =>
  acrossSessions.withTimeout(SHORT_TIMEOUT_MS, attribution.resolveDeepLink(link)).then(
    address => address || link,
    () => link,
  );

function openPage(uri: string, title: string) {
  if (isWebsitePage(uri)) deeplinkNavigationTypeFunction('Webview', { uri, title });
  // On an iPhone this promise only settles when the user closes the tab, so nothing waits for it.
  else if (isValidUrl(uri)) void openBrowserTab(uri);
}

function openDocument(resource: string) {
  if (!isValidUrl(resource)) return;
  deeplinkNavigationTypeFunction('PdfViewer', {
    title: getSiteName(resource),
    resourceType: 'url',
    resource,
  });
  manager.setLastProcessedDeeplink(null);
}

/** Waits for the flags that turn the families of links on. A link that has started the app arrives before them. */
async function waitForFlags() {
  for (let waited = 0; !App_Common_Configs.APP_CONFIG_FLAGS && waited < SHORT_TIMEOUT_MS; waited += 50)
    await new Promise(resolve => setTimeout(resolve, 50));
}

async function openScreen(link: string, request: DeepLinkRequest, linkParams: object, from: unknown) {
  await unlessReplaced(waitForFlags());
  const path = pathOf(link);
  const route = parseDynamicDeepLinks(path);
  const key = withoutQuery(route);
  manager.setLastProcessedDeeplink(key);
  const params = { ...queryOf(route), identifier: key, ...linkParams, path } as DeepLinkParams;
  if (!store.getState().userReducer.loggedInUser.userId) {
    if (isGuestUserNotAllowed(key, params)) {
      manager.setGuestDeeplinkData(request);
      return deeplinkNavigationTypeFunction('LoginSSO', { isFromDeeplink: true });
    }
    if (!opensSignIn(key)) await unlessReplaced(prepareGuest());
  }
  return findRedirection(key)?.(params, from);
}

async function openLink(origin: LinkOrigin, request: DeepLinkRequest, from: unknown) {
  manager.setOpenedLink(request);
  const received = withOwnScheme(linkOf(request));
  const link = isShortLink(received) ? await unlessReplaced(resolveDeepLinkUrl(received)) : received;
  manager.setLastProcessedDeeplink(received);

  const { title = '' } = request;
  const query = { ...queryOf(link), ...queryOf(received) };
  const linkParams = { receivedTitle: title, deeplinkType: origin, ...request, ...query };
  if (isPdf(link)) openDocument(link);
  else if (query.openInBrowser && !isOwnLink(received)) await openWebAddress(request.desktoplink || received);
  else if (query.openInAppBrowser || isExternalPage(link)) openPage(link, title);
  else await openScreen(link, request, linkParams, from);
}

const router = {
  deepLinkFromNotification,

  /**
   * Opens the screen of a link. `from` is for this screen, for example the carousel in which the link was pressed.
   * Never rejects. In any case the loader disappears, and `initialDeeplinkProcessed` tells the listeners that the link
   * is done.
   */
  async handleDeeplinks(origin: LinkOrigin, request: DeepLinkRequest, from?: unknown) {
    const isReplaced = isForRouter(linkOf(request)) ? startLink(origin) : undefined;
    if (manager.values.isSplashProcessed) setDeeplinkLoader(true);
    let removeListener = () => {};
    const sessionEnd = new Promise<void>(resolve => (removeListener = onSessionEnd(resolve)));
    try {
      if (isReplaced) await Promise.race([openLink(origin, request, from), sessionEnd]);
    } catch (error) {
      // The requests report their failures themselves. The user is told why nothing opens.
      if (isReplaced?.()) return;
      if (error instanceof Error) reportFailure(origin, undefined, error);
      else errorToast(error);
    } finally {
      removeListener();
      // Otherwise the loader belongs to the newer link.
      if (!isReplaced?.()) {
        setDeeplinkLoader(false);
        deviceEvents.emit('initialDeeplinkProcessed', true);
      }
    }
  },
};

// After the sign-in, this opens the link for which the guest had to sign in.
setGuestLinkOpener(link => void router.handleDeeplinks(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, { ...link }));

/** Opens the screens of all links. */
export const DeepLink = { getInstance: () => router };
