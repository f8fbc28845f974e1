import { getCustomTabsSupportingBrowsersAsync, openAuthSessionAsync } from 'expo-web-browser';
import { Platform } from 'react-native';
import type { SignInPage } from './types';

export const signInPage: SignInPage = {
  // iPhones can always show such a page.
  check: async () => Platform.OS === 'android' && getCustomTabsSupportingBrowsersAsync(),

  async open(address, endUrl, colours) {
    const session = await openAuthSessionAsync(address, endUrl, {
      readerMode: true,
      showTitle: false,
      showInRecents: true,
      enableBarCollapsing: true,
      enableDefaultShareMenuItem: false,
      preferEphemeralSession: false,
      ...(colours && {
        dismissButtonStyle: 'cancel',
        toolbarColor: colours.bar,
        secondaryToolbarColor: colours.bar,
        controlsColor: colours.controls,
      }),
    });
    return 'url' in session ? session.url : undefined;
  },
};
