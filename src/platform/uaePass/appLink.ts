/** The scheme of the UAE Pass app that belongs to UAE Pass's page: there is another app for tests. */
export const getAppScheme = (page: string) =>
  new URL(page).host.startsWith('stg-') ? 'uaepassstg' : 'uaepass';

export interface AppLink {
  /** Opens the UAE Pass app, which returns to `redirectUrl` with "/success" or "/failure". */
  address: string;
  /** The page that completes the sign-in after the user has confirmed it in the app. */
  successUrl: string;
}

/**
 * Changes the link with which UAE Pass's page opens the UAE Pass app. Otherwise the user would return to a browser.
 * Undefined for all other links.
 */
export function getAppLink(link: string, page: string, redirectUrl: string): AppLink | undefined {
  const params = new URLSearchParams(link.slice(link.indexOf('?') + 1));
  // UAE Pass also writes these names as successURL and failureURL.
  const successUrl = [...params].find(([name]) => /^successurl$/i.test(name))?.[1] ?? '';
  if (!/^uaepass(stg)?:/i.test(link) || !/^https?:/i.test(successUrl)) return undefined;
  const address = link
    .replace(/^\w+/, getAppScheme(page))
    .replace(
      /([?&](success|failure)url=)[^&#]*/gi,
      (_, name: string, result: string) =>
        name + encodeURIComponent(`${redirectUrl}/${result.toLowerCase()}`),
    );
  return { address, successUrl };
}
