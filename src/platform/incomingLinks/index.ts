import * as QuickActions from 'expo-quick-actions';
import { Linking } from 'react-native';
import type { IncomingLinks } from './types';

/** An entry of the icon's menu holds a link too. */
const linkOf = (action?: QuickActions.Action) => String(action?.params?.link ?? '');

export const incomingLinks: IncomingLinks = {
  launch: async () => linkOf(QuickActions.initial) || ((await Linking.getInitialURL()) ?? ''),
  watch(listener) {
    const subscriptions = [
      Linking.addEventListener('url', ({ url }) => listener(url)),
      QuickActions.addListener(action => listener(linkOf(action))),
    ];
    return () => subscriptions.forEach(subscription => subscription.remove());
  },
};
