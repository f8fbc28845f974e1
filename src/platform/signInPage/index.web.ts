import { isAnswerTo } from './isAnswerTo';
import type { SignInPage } from './types';

/** The name of the channel on which the last page of a sign-in, `public/provider-sign-in.html`, reports its URL. */
const CHANNEL_NAME = 'provider-sign-in';
const CHECK_INTERVAL_MS = 500;

export const signInPage: SignInPage = {
  check: async () => {},

  open: (address, endUrl) =>
    new Promise((resolve, reject) => {
      const page = window.open('', '_blank', 'popup,width=480,height=720');
      if (!page) return reject(new Error('The browser lets no window open'));
      // Without this, the provider's page could open another page in the app's window.
      page.opener = null;
      page.location.href = address;
      const channel = new BroadcastChannel(CHANNEL_NAME);
      const finish = (answer?: string) => {
        clearInterval(timer);
        channel.close();
        resolve(answer);
      };
      channel.onmessage = ({ data }) => {
        // Any link can lead to the last page, and so imitate the provider's answer.
        if (data.startsWith(endUrl) && isAnswerTo(address, data)) finish(data);
      };
      // After the page is closed, its last message may still arrive.
      const timer = setInterval(
        () => page.closed && setTimeout(finish, CHECK_INTERVAL_MS),
        CHECK_INTERVAL_MS,
      );
    }),
};
