import { requireOptionalNativeModule } from 'expo';
import * as QuickActions from 'expo-quick-actions';
import { Linking } from 'react-native';
import type { IncomingLinks } from './types';

/**
 * The link of an entry in the menu of the app's icon. Only iPhones report such entries here: Android opens the link
 * itself (`tools/nativeSettings.mjs`).
 */
const getLink = (action: QuickActions.Action) => String(action.params?.link ?? '');

/**
 * The link of the menu entry that has started the app on an iPhone. The library for these menus is loaded too late to
 * report it.
 */
const takeLaunchLink = () =>
  requireOptionalNativeModule<{ takeLink: () => Promise<string | null> }>('Launch')?.takeLink();

export const incomingLinks: IncomingLinks = {
  launch: async () => (await takeLaunchLink()) || ((await Linking.getInitialURL()) ?? ''),
  watch(listener) {
    const subscriptions = [
      Linking.addEventListener('url', ({ url }) => listener(url)),
      QuickActions.addListener(action => listener(getLink(action))),
    ];
    return () => subscriptions.forEach(subscription => subscription.remove());
  },
};
