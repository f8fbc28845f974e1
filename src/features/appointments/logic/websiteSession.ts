import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { store } from '@/base/store/handle';
import type { Cookie } from '@/platform/cookies/types';
import { decodeToken } from '@/server/network/jwt';
import { accessTokenOf, refreshTokenOf } from '@/server/network/tokenSelectors';

/** The website reads this value twice decoded, and escaped in the old way. */
const escaped = (text: string) =>
  encodeURIComponent(JSON.stringify(text)).replace(
    /[^\w@*+\-./]/g,
    sign => `%${sign.charCodeAt(0).toString(16).toUpperCase().padStart(2, '0')}`,
  );

/** By these cookies the pages of the website know who is signed in. Scripts of theirs read only one. */
export const getCookiesForTC = (accessToken: string, refreshToken: string): Cookie[] => [
  { name: 'kcIdToken', value: btoa(accessToken), httpOnly: true },
  { name: 'kcRefreshToken', value: btoa(escaped(refreshToken)), httpOnly: true },
  { name: 'kcToken', value: btoa(accessToken), httpOnly: false },
  { name: 'userId', value: btoa(decodeToken(accessToken).sub ?? ''), httpOnly: true },
];

/** This machine and those beside it, where a local gateway stands in for the website. */
const NEARBY = /^(localhost|127\.|10\.|192\.168\.|172\.(1[6-9]|2\d|3[01])\.)/;

/** The session for a page of the website in use, and for no other place. It goes over encrypted connections only. */
export function sessionFor(address: string): Cookie[] | undefined {
  const [page, website] = [new URL(address), new URL(DYNAMIC_WEBSITE_URL())];
  const isSafe = page.protocol === 'https:' || NEARBY.test(page.hostname);
  const accessToken = accessTokenOf(store.getState());
  if (page.origin !== website.origin || !isSafe || !accessToken) return undefined;
  return getCookiesForTC(accessToken, refreshTokenOf(store.getState()));
}
