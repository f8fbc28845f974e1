/** Both names mean the same computer, but are different origins for a browser. */
const alternativeHosts: Record<string, string> = { localhost: '127.0.0.1', '127.0.0.1': 'localhost' };

/**
 * The same page at an address whose origin isn't that of the app, or undefined if there is none. A local gateway serves
 * both from one host.
 */
export function withOtherOrigin(address: string): URL | undefined {
  const page = new URL(address);
  if (page.origin === location.origin) page.hostname = alternativeHosts[page.hostname] ?? page.hostname;
  return page.origin === location.origin ? undefined : page;
}
