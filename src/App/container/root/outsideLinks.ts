import { DeepLink } from '@/App/links/deepLink';
import { DEEPLINK_FROM, type LinkOrigin } from '@/App/links/origins';
import { attribution } from '@/platform/analytics/attribution';
import { deviceEvents } from '@/platform/events';
import { incomingLinks } from '@/platform/incomingLinks';
import { push } from '@/platform/push';
import type { PushPayload } from '@/platform/push/types';

const router = DeepLink.getInstance();
const handle = (origin: LinkOrigin, link: string) => void router.handleDeeplinks(origin, { link });

function onPushNotification(payload: PushPayload) {
  const link = router.deepLinkFromNotification(payload);
  if (link) handle(DEEPLINK_FROM.NOTIFICATION, link);
}

function onLink(link: string) {
  if (!link) return;
  const isAttributed = link.toLowerCase().includes('adjust');
  if (isAttributed) attribution.processDeeplink(link);
  deviceEvents.emit('initialDeeplinkProcessed', false);
  handle(isAttributed ? DEEPLINK_FROM.ADJUST : DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, link);
}

const PAUSE_MS = 500;

/** Follows the links and push messages that somebody opens outside the application, the one that started it too. */
export function followOutsideLinks() {
  void incomingLinks.launch().then(link => setTimeout(onLink, PAUSE_MS, link));
  const stops = [incomingLinks.watch(onLink), push.onOpened(onPushNotification)];
  return () => stops.forEach(stop => stop());
}
