import { DEEPLINK_FROM } from '@/App/links/origins';
import { attribution } from '@/platform/analytics/attribution';
import { deviceEvents } from '@/platform/events';
import { incomingLinks } from '@/platform/incomingLinks';
import { push } from '@/platform/push';
import type { PushPayload } from '@/platform/push/types';
import { takeRestart } from '@/platform/restart';

/** Most starts come without a link, so what finds its screen is loaded for the first one. */
const loadRouter = async () => (await import('@/App/links/deepLink')).DeepLink.getInstance();

async function openPush(payload: PushPayload) {
  const router = await loadRouter();
  const link = router.deepLinkFromNotification(payload);
  if (link) await router.handleDeeplinks(DEEPLINK_FROM.NOTIFICATION, { link });
}

async function openLink(link: string) {
  const isAttributed = link.toLowerCase().includes('adjust');
  if (isAttributed) attribution.processDeeplink(link);
  deviceEvents.emit('initialDeeplinkProcessed', false);
  const origin = isAttributed ? DEEPLINK_FROM.ADJUST : DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP;
  await (await loadRouter()).handleDeeplinks(origin, { link });
}

/** Without the router the link is lost, but nobody has to wait for it. */
const giveUp = () => deviceEvents.emit('initialDeeplinkProcessed', true);

const onPushNotification = (payload: PushPayload) => void openPush(payload).catch(giveUp);
const onLink = (link: string) => void (link && openLink(link).catch(giveUp));

const PAUSE_MS = 500;

async function openLaunchLink() {
  // After a restart of its own the application is still told what it was first opened with.
  if (!(await takeRestart())) setTimeout(onLink, PAUSE_MS, await incomingLinks.launch());
}

/** Follows the links and push messages that somebody opens outside the application, the one that started it too. */
export function followOutsideLinks() {
  void openLaunchLink();
  const stops = [incomingLinks.watch(onLink), push.onOpened(onPushNotification)];
  return () => stops.forEach(stop => stop());
}
