import type { SignInPage } from './types';

/** The page at the end of a sign-in, `public/provider-sign-in.html`, tells its own address here. */
const CHANNEL = 'provider-sign-in';
const GLANCE_MS = 500;

export const signInPage: SignInPage = {
  check: async () => {},

  open: (address, end) =>
    new Promise((resolve, reject) => {
      const page = window.open(address, CHANNEL, 'popup,width=480,height=720');
      if (!page) return reject(new Error('The browser lets no window open'));
      const answers = new BroadcastChannel(CHANNEL);
      const finish = (answer?: string) => {
        clearInterval(watch);
        answers.close();
        resolve(answer);
      };
      answers.onmessage = ({ data }) => {
        if (String(data).startsWith(end)) finish(data);
      };
      // What it has told last may still be on its way.
      const watch = setInterval(() => page.closed && setTimeout(finish, GLANCE_MS), GLANCE_MS);
    }),
};
