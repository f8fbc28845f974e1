import {
  getValueFromAsyncStorage,
  removeItemForKey,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { parseJSON } from '@/base/helpers/json';
import { store } from '@/base/store/store';
import { attribution } from '@/platform/analytics/attribution';
import { deviceEvents } from '@/platform/events';
import { incomingLinks } from '@/platform/incomingLinks';
import { push } from '@/platform/push';
import type { PushPayload } from '@/platform/push/types';
import { isAfterRestart } from '@/platform/restart';
import { isMarketChosen } from '@/server/session/market';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';
import { deepLinkFromNotification } from './push';

interface OpenedLink {
  link: string;
  origin: LinkOrigin;
}

/** A link that was opened before the user has chosen country and language. */
let waitingLink: OpenedLink | undefined;

/** The key under which the link is stored, because a change of language restarts the app. */
const WAITING_LINK_KEY = 'waitingLink';

export async function storeWaitingLink() {
  if (!waitingLink) return;
  await saveValueToAsyncStorage(WAITING_LINK_KEY, JSON.stringify(waitingLink));
  waitingLink = undefined;
}

/** Opens a link. The router is only loaded for the first link, because most starts of the app have none. */
async function deepLinkRedirection({ link, origin }: OpenedLink) {
  if (origin === DEEPLINK_FROM.ADJUST) attribution.processDeeplink(link);
  deviceEvents.emit('initialDeeplinkProcessed', false);
  try {
    const { DeepLink } = await import('./deepLink');
    await DeepLink.getInstance().handleDeeplinks(origin, { link });
  } catch {
    // If the router can't be loaded, the link is lost. The event tells the listeners not to wait for it.
    deviceEvents.emit('initialDeeplinkProcessed', true);
  }
}

function open(link: string, origin: LinkOrigin) {
  if (!link) return;
  if (isMarketChosen(store.getState())) void deepLinkRedirection({ link, origin });
  else waitingLink = { link, origin };
}

/** Opens the link that has waited for country and language. The promise resolves when the screen is known. */
export async function openWaitingLink() {
  const link = waitingLink ?? parseJSON(await getValueFromAsyncStorage(WAITING_LINK_KEY));
  waitingLink = undefined;
  await removeItemForKey(WAITING_LINK_KEY);
  if (link) await deepLinkRedirection(link);
}

const onPushNotification = (payload: PushPayload) =>
  open(deepLinkFromNotification(payload), DEEPLINK_FROM.NOTIFICATION);

const onLink = (link: string) =>
  open(
    link,
    link.toLowerCase().includes('adjust') ? DEEPLINK_FROM.ADJUST : DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP,
  );

const LAUNCH_DELAY_MS = 500;

async function onLaunchWithDeeplink() {
  // After a restart by the app itself, the system still reports the link that has first opened the app.
  if (!isAfterRestart()) setTimeout(onLink, LAUNCH_DELAY_MS, await incomingLinks.launch());
}

/**
 * Opens the links and push messages that the user opens outside the app, including the one that has started the app.
 */
export function followOutsideLinks() {
  void onLaunchWithDeeplink();
  const removeListeners = [incomingLinks.watch(onLink), push.onOpened(onPushNotification)];
  return () => removeListeners.forEach(removeListener => removeListener());
}
