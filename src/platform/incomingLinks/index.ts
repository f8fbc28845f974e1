import { requireOptionalNativeModule } from 'expo';
import * as QuickActions from 'expo-quick-actions';
import { Linking } from 'react-native';
import type { IncomingLinks } from './types';

/**
 * An entry of the icon's menu holds a link too. Only an iPhone tells of it like this: an Android opens the link itself
 * (`tools/nativeSettings.mjs`).
 */
const linkOf = (action: QuickActions.Action) => String(action.params?.link ?? '');

/** There the menu's own library comes too late for the entry that opens the application. */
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
