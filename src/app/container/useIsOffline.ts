import { useSyncExternalStore } from 'react';
import { connectivity } from '@/platform/connectivity';

/** True while the device knows that it has no network. */
export const useIsOffline = () =>
  useSyncExternalStore(connectivity.watch, () => connectivity.isConnected() === false);
