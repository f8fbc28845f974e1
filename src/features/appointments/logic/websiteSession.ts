import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import type { Cookie } from '@/platform/cookies/types';
import { decodeToken } from '@/server/network/jwt';

/** The website reads this one as a JSON text that was escaped twice. */
const escapedTwice = (token: string) =>
  encodeURIComponent(JSON.stringify(token)).replace(
    /[^\w@*+\-./]/g,
    sign => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`,
  );

/** By these cookies the website knows who is signed in. Scripts of its pages read only one. */
const cookiesFor = (accessToken: string, refreshToken: string): Cookie[] => [
  { name: 'kcIdToken', value: btoa(accessToken), httpOnly: true },
  { name: 'kcRefreshToken', value: btoa(escapedTwice(refreshToken)), httpOnly: true },
  { name: 'kcToken', value: btoa(accessToken), httpOnly: false },
  { name: 'userId', value: btoa(decodeToken(accessToken).sub ?? ''), httpOnly: true },
];

/** Under these numbers pages outside this repository know them. */
const ids = [15, 16, 17, 20];

/** @public The same, with all that such a page says about a cookie. */
export const getCookiesForTC = (accessToken: string, refreshToken: string) =>
  cookiesFor(accessToken, refreshToken).map((cookie, index) => ({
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

/** This machine and those beside it, where a local gateway stands in for the website. */
const NEARBY = /^(localhost|127\.|10\.|192\.168\.|172\.(1[6-9]|2\d|3[01])\.)/;

/** The session for a page of the website in use, and for no other place. It goes over encrypted connections only. */
export function sessionFor(address: string, accessToken: string, refreshToken: string): Cookie[] | undefined {
  const [page, website] = [new URL(address), new URL(DYNAMIC_WEBSITE_URL())];
  const isSafe = page.protocol === 'https:' || NEARBY.test(page.hostname);
  if (page.origin !== website.origin || !isSafe || !accessToken) return undefined;
  return cookiesFor(accessToken, refreshToken);
}
