import { requireOptionalNativeModule } from 'expo';
import * as QuickActions from 'expo-quick-actions';
import { Linking } from 'react-native';
import type { IncomingLinks } from './types';

/**
 * The link of an entry in the icon's menu. Only an iPhone reports it like this: an Android opens the link itself
 * (`tools/nativeSettings.mjs`).
 */
const linkOf = (action: QuickActions.Action) => String(action.params?.link ?? '');

/**
 * On an iPhone, the link of the entry that has opened the application: the menu's own library is loaded too late for
 * it.
 */
const launchShortcut = () =>
  requireOptionalNativeModule<{ takeLink: () => Promise<string | null> }>('Launch')?.takeLink();

export const incomingLinks: IncomingLinks = {
  launch: async () => (await launchShortcut()) || ((await Linking.getInitialURL()) ?? ''),
  watch(listener) {
    const subscriptions = [
      Linking.addEventListener('url', ({ url }) => listener(url)),
      QuickActions.addListener(action => listener(linkOf(action))),
    ];
    return () => subscriptions.forEach(subscription => subscription.remove());
  },
};
