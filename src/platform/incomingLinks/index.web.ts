import { openedPage } from '../openedPage/index.web';
import type { IncomingLinks } from './types';

const { pathname, search, href } = new URL(openedPage);

// A link from an e-mail can give access to an account, so remove it from the address bar and the browser's history.
if (/token|code|email/i.test(search)) history.replaceState(history.state, '', '/');

/** A page is opened by its URL. Another URL loads the page again, so there are no links while the app runs. */
export const incomingLinks: IncomingLinks = {
  launch: async () => (pathname === '/' && !search ? '' : href),
  watch: () => () => {},
};
