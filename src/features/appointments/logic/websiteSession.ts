import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import type { Cookie } from '@/platform/cookies/types';
import { decodeToken } from '@/server/network/jwt';

/**
 * By these cookies the pages of the website know who is signed in. Scripts of theirs read only one. The session itself
 * stays here: no page can renew it, nor end it by trying.
 */
export const getCookiesForTC = (accessToken: string): Cookie[] => [
  { name: 'kcIdToken', value: btoa(accessToken), httpOnly: true },
  { name: 'kcToken', value: btoa(accessToken), httpOnly: false },
  { name: 'userId', value: btoa(decodeToken(accessToken).sub ?? ''), httpOnly: true },
];

/** This machine and those beside it, where a local gateway stands in for the website. */
const NEARBY = /^(localhost|127\.|10\.|192\.168\.|172\.(1[6-9]|2\d|3[01])\.)/;

/** The session for a page of the website in use, and for no other place. It goes over encrypted connections only. */
export function sessionFor(address: string, accessToken: string): Cookie[] | undefined {
  const [page, website] = [new URL(address), new URL(DYNAMIC_WEBSITE_URL())];
  const isSafe = page.protocol === 'https:' || NEARBY.test(page.hostname);
  return page.origin === website.origin && isSafe && accessToken ? getCookiesForTC(accessToken) : undefined;
}
