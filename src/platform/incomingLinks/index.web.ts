import { openedPage } from '../openedPage/index.web';
import type { IncomingLinks } from './types';

const { pathname, search, hash, href } = new URL(openedPage);

// A link from a message can give access to an account or a lab report (`lnk`), so remove it from the address bar and the
// browser's history.
if (/token|code|email|lnk/i.test(search + hash)) history.replaceState(history.state, '', '/');

/** A page is opened by its URL. Another URL loads the page again, so there are no links while the app runs. */
export const incomingLinks: IncomingLinks = {
  launch: async () => (pathname === '/' && !search ? '' : href),
  watch: () => () => {},
};
