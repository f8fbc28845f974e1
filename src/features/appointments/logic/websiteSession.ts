import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import type { Cookie } from '@/platform/cookies/types';
import { decodeToken } from '@/server/network/jwt';

/** The website expects this cookie as a JSON text that was escaped twice. */
const escapeTwice = (token: string) =>
  encodeURIComponent(JSON.stringify(token)).replace(
    /[^\w@*+\-./]/g,
    character => `%${character.charCodeAt(0).toString(16).toUpperCase()}`,
  );

/** The cookies by which the website identifies the user. Scripts on its pages can read only one of them. */
const createCookies = (accessToken: string, refreshToken: string): Cookie[] => [
  { name: 'kcIdToken', value: btoa(accessToken), httpOnly: true },
  { name: 'kcRefreshToken', value: btoa(escapeTwice(refreshToken)), httpOnly: true },
  { name: 'kcToken', value: btoa(accessToken), httpOnly: false },
  { name: 'userId', value: btoa(decodeToken(accessToken).sub ?? ''), httpOnly: true },
];

/** The ids by which pages outside this repository know these cookies. */
const ids = [15, 16, 17, 20];

/**
 * The session's cookies, with all fields that pages outside this repository need.
 * @public
 */
export const getCookiesForTC = (accessToken: string, refreshToken: string) =>
  createCookies(accessToken, refreshToken).map((cookie, index) => ({
    ...cookie,
    id: ids[index],
    domain: new URL(DYNAMIC_WEBSITE_URL()).host,
    hostOnly: true,
    path: '/',
    sameSite: 'unspecified',
    secure: true,
    session: true,
    storeId: '0',
  }));

/** Local addresses, where a development gateway replaces the website. */
const LOCAL_ADDRESS = /^(localhost|127\.|10\.|192\.168\.|172\.(1[6-9]|2\d|3[01])\.)/;

/** The session for a page of the market's website. Other websites get none, and so do unencrypted connections. */
export function getWebsiteSession(
  address: string,
  accessToken: string,
  refreshToken: string,
): Cookie[] | undefined {
  const [page, website] = [new URL(address), new URL(DYNAMIC_WEBSITE_URL())];
  const isSafe = page.protocol === 'https:' || LOCAL_ADDRESS.test(page.hostname);
  if (page.origin !== website.origin || !isSafe || !accessToken) return undefined;
  return createCookies(accessToken, refreshToken);
}
