import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import { isWebsitePage } from '@/server/links/address';
import { serverNow } from '@/server/network/clock';
import { decodeToken } from '@/server/network/jwt';
import { refreshTokens } from '@/server/network/refresh';
import { accessTokenOf, refreshTokenOf } from '@/server/network/tokenSelectors';
import { sessionFor } from './websiteSession';

/** So long before its end an access token is renewed, and asked for again where nobody has answered. */
const AHEAD_MS = 60_000;
const AGAIN_MS = 10_000;

/** What a page of the website knows the signed-in person by. It is kept valid: a call can last longer than a token. */
export function useWebsiteSession(address: string, isWanted: boolean) {
  const accessToken = useSelector(accessTokenOf);
  const session = isWanted && isWebsitePage(address) ? sessionFor(address, accessToken) : undefined;
  const [tries, setTries] = useState(0);
  const isKnown = !!session;
  useEffect(() => {
    const { exp } = isKnown ? decodeToken(accessToken) : {};
    if (!exp) return;
    const renew = async () => {
      const refreshToken = refreshTokenOf(store.getState());
      if (!refreshToken) return;
      await refreshTokens({ isRefreshTokenGrant: true, refreshToken, expiredAccessToken: accessToken });
      setTries(count => count + 1);
    };
    const left = exp * 1000 - serverNow() - AHEAD_MS;
    const timer = setTimeout(() => void renew(), Math.max(left, tries && AGAIN_MS));
    return () => clearTimeout(timer);
  }, [accessToken, isKnown, tries]);
  return session;
}
