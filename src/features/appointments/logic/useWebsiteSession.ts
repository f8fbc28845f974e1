import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { isWebsitePage } from '@/server/links/address';
import { serverNow } from '@/server/network/clock';
import { decodeToken } from '@/server/network/jwt';
import { refreshTokens } from '@/server/network/refresh';
import { accessTokenOf, refreshTokenOf } from '@/server/network/tokenSelectors';
import { sessionFor } from './websiteSession';

/** How long before its end a token is renewed, and after how long that is tried again. */
const AHEAD_MS = 60_000;
const AGAIN_MS = 10_000;

/** For how long an access token needn't be renewed. */
function msLeft(accessToken: string) {
  const { exp } = decodeToken(accessToken);
  return exp ? exp * 1000 - serverNow() - AHEAD_MS : Infinity;
}

/**
 * What a page of the website knows the signed-in person by. It is kept valid, from before the page opens: a call can last
 * longer than a token, and a page that renewed it by itself would use up the application's.
 */
export function useWebsiteSession(address: string, isWanted: boolean) {
  const accessToken = useSelector(accessTokenOf);
  const refreshToken = useSelector(refreshTokenOf);
  const session =
    isWanted && isWebsitePage(address) ? sessionFor(address, accessToken, refreshToken) : undefined;
  const [tries, setTries] = useState(0);
  const isRenewable = !!session && !!refreshToken;
  // The page opens as soon as the token is renewed, by whatever request.
  const [tooOld] = useState(() => (isRenewable && msLeft(accessToken) <= 0 ? accessToken : null));
  useEffect(() => {
    const left = isRenewable ? msLeft(accessToken) : Infinity;
    if (left === Infinity) return;
    const renew = async () => {
      await refreshTokens({ isRefreshTokenGrant: true, refreshToken, expiredAccessToken: accessToken });
      setTries(count => count + 1);
    };
    const timer = setTimeout(() => void renew(), Math.max(left, tries && AGAIN_MS));
    return () => clearTimeout(timer);
  }, [accessToken, isRenewable, tries]);
  return { session, isReady: accessToken !== tooOld || tries > 0 };
}
