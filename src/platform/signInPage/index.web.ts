import { isAnswerTo } from './isAnswerTo';
import type { SignInPage } from './types';

/** The page at the end of a sign-in, `public/provider-sign-in.html`, tells its own address here. */
const CHANNEL = 'provider-sign-in';
const GLANCE_MS = 500;

export const signInPage: SignInPage = {
  check: async () => {},

  open: (address, end) =>
    new Promise((resolve, reject) => {
      const page = window.open('', '_blank', 'popup,width=480,height=720');
      if (!page) return reject(new Error('The browser lets no window open'));
      // Otherwise the provider's page could lead this window elsewhere.
      page.opener = null;
      page.location.href = address;
      const answers = new BroadcastChannel(CHANNEL);
      const finish = (answer?: string) => {
        clearInterval(watch);
        answers.close();
        resolve(answer);
      };
      answers.onmessage = ({ data }) => {
        // Anybody's link can lead to that page, and so answer in the provider's place.
        if (data.startsWith(end) && isAnswerTo(address, data)) finish(data);
      };
      // When the page has been closed, its last message may still be on its way.
      const watch = setInterval(() => page.closed && setTimeout(finish, GLANCE_MS), GLANCE_MS);
    }),
};
