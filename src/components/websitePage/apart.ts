/** "localhost" and "127.0.0.1" are the same machine, but two origins to a browser. */
const otherNames: Record<string, string> = { localhost: '127.0.0.1', '127.0.0.1': 'localhost' };

/**
 * The same page at an address whose origin isn't the application's, if there is one. A local gateway serves both from one
 * host.
 */
export function apart(address: string): URL | undefined {
  const page = new URL(address);
  if (page.origin === location.origin) page.hostname = otherNames[page.hostname] ?? page.hostname;
  return page.origin === location.origin ? undefined : page;
}
