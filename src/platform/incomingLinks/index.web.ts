import type { IncomingLinks } from './types';

const { pathname, search, href } = window.location;

// A link from an e-mail can open an account, so it stays neither in the address bar nor in the browser's history.
if (/token|code|email/i.test(search)) history.replaceState(history.state, '', '/');

/** A page is opened by its address. Another address is another page, which starts anew. */
export const incomingLinks: IncomingLinks = {
  launch: async () => (pathname === '/' && !search ? '' : href),
  watch: () => () => {},
};
