import {
  getValueFromAsyncStorage,
  removeItemForKey,
  saveValueToAsyncStorage,
} from '@/base/helpers/deviceStorage';
import { parseJSON } from '@/base/helpers/json';
import { store } from '@/base/store/handle';
import { attribution } from '@/platform/analytics/attribution';
import { deviceEvents } from '@/platform/events';
import { incomingLinks } from '@/platform/incomingLinks';
import { push } from '@/platform/push';
import type { PushPayload } from '@/platform/push/types';
import { isAfterRestart } from '@/platform/restart';
import { isMarketChosen } from '@/server/session/market';
import { DEEPLINK_FROM, type LinkOrigin } from './origins';
import { deepLinkFromNotification } from './push';

interface Opened {
  link: string;
  origin: LinkOrigin;
}

/** What was opened before country and language were chosen. */
let waiting: Opened | undefined;

/** The key under which it survives the restart that a change of language needs. */
const WAITING = 'waitingLink';

export async function keepWaitingLink() {
  if (!waiting) return;
  await saveValueToAsyncStorage(WAITING, JSON.stringify(waiting));
  waiting = undefined;
}

/** Most starts come without a link, so what finds its screen is loaded for the first one. */
async function deepLinkRedirection({ link, origin }: Opened) {
  if (origin === DEEPLINK_FROM.ADJUST) attribution.processDeeplink(link);
  deviceEvents.emit('initialDeeplinkProcessed', false);
  try {
    const { DeepLink } = await import('./deepLink');
    await DeepLink.getInstance().handleDeeplinks(origin, { link });
  } catch {
    // Without the router the link is lost, but nobody has to wait for it.
    deviceEvents.emit('initialDeeplinkProcessed', true);
  }
}

function open(link: string, origin: LinkOrigin) {
  if (!link) return;
  if (isMarketChosen(store.getState())) void deepLinkRedirection({ link, origin });
  else waiting = { link, origin };
}

/** Opens what has waited for country and language. Its screen is found when the promise ends. */
export async function openWaitingLink() {
  const opened = waiting ?? parseJSON(await getValueFromAsyncStorage(WAITING));
  waiting = undefined;
  await removeItemForKey(WAITING);
  if (opened) await deepLinkRedirection(opened);
}

const onPushNotification = (payload: PushPayload) =>
  open(deepLinkFromNotification(payload), DEEPLINK_FROM.NOTIFICATION);

const onLink = (link: string) =>
  open(
    link,
    link.toLowerCase().includes('adjust') ? DEEPLINK_FROM.ADJUST : DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP,
  );

const PAUSE_MS = 500;

async function onLaunchWithDeeplink() {
  // After a restart by the application itself, the platform still reports the link that first opened it.
  if (!isAfterRestart()) setTimeout(onLink, PAUSE_MS, await incomingLinks.launch());
}

/** Follows the links and push messages that somebody opens outside the application, the one that started it too. */
export function followOutsideLinks() {
  void onLaunchWithDeeplink();
  const stops = [incomingLinks.watch(onLink), push.onOpened(onPushNotification)];
  return () => stops.forEach(stop => stop());
}
