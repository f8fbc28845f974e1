import type { IncomingLinks } from './types';

const { pathname, search, href } = window.location;

/** A page is opened by its address. Another address is another page, which starts anew. */
export const incomingLinks: IncomingLinks = {
  launch: async () => (pathname === '/' && !search ? '' : href),
  watch: () => () => {},
};
