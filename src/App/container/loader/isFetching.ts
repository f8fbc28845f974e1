import { navigationRef } from '@/App/navigation/ref';
import type { RequestState } from '@/App/store/signals';
import type { RootState } from '@/App/store/state';

/** Routes that show by themselves that they wait. */
const routesWithoutLoader: readonly string[] = ['Splash'];

/** Requests that nobody waits for: everywhere, or on some routes. */
const silentSlots: Readonly<Record<string, 'everywhere' | readonly string[]>> = {
  guestAccessToken: 'everywhere',
  getAccessToken: 'everywhere',
  AppConfig: 'everywhere',
  CheckForAppUpdate: 'everywhere',
  getUserZone: 'everywhere',
  // Its switches show by themselves that they save.
  updateNotificationSetting: ['NotificationSetting'],
};

function isSilent(slot: string, route: string) {
  const where = silentSlots[slot];
  return where === 'everywhere' || where?.includes(route);
}

/** Whether the person in front of the screen waits for the server. */
export function isFetching(state: RootState) {
  const route = navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;
  if (!route || routesWithoutLoader.includes(route)) return false;
  for (const entries of Object.values(state) as Record<string, RequestState | undefined>[])
    for (const name in entries) if (entries[name]?.isFetching === true && !isSilent(name, route)) return true;
  return false;
}
