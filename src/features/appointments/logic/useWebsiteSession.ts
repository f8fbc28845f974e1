import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { isWebsitePage } from '@/server/links/address';
import { serverNow } from '@/server/network/clock';
import { decodeToken } from '@/server/network/jwt';
import { refreshTokens } from '@/server/network/refresh';
import { accessTokenOf, refreshTokenOf } from '@/server/network/tokenSelectors';
import { getWebsiteSession } from './websiteSession';

/** How long before its expiry a token is renewed, and how long to wait before another try. */
const RENEWAL_MARGIN_MS = 60_000;
const RETRY_MS = 10_000;

/** For how many milliseconds an access token needn't be renewed. */
function getMsUntilRenewal(accessToken: string) {
  const { exp } = decodeToken(accessToken);
  return exp ? exp * 1000 - serverNow() - RENEWAL_MARGIN_MS : Infinity;
}

/**
 * The session by which a page of the website knows the signed-in user. The session is kept valid from before the page
 * opens, because a call can last longer than a token, and a page that renewed the token itself would invalidate the
 * app's.
 */
export function useWebsiteSession(address: string, isNeeded: boolean) {
  const accessToken = useSelector(accessTokenOf);
  const refreshToken = useSelector(refreshTokenOf);
  const session =
    isNeeded && isWebsitePage(address) ? getWebsiteSession(address, accessToken, refreshToken) : undefined;
  const [tries, setTries] = useState(0);
  const isRenewable = !!session && !!refreshToken;
  // The page opens as soon as the token has been renewed, by whichever request.
  const [expiredToken] = useState(() =>
    isRenewable && getMsUntilRenewal(accessToken) <= 0 ? accessToken : null,
  );
  useEffect(() => {
    const msUntilRenewal = isRenewable ? getMsUntilRenewal(accessToken) : Infinity;
    if (msUntilRenewal === Infinity) return;
    const renew = async () => {
      await refreshTokens({ isRefreshTokenGrant: true, refreshToken, expiredAccessToken: accessToken });
      setTries(count => count + 1);
    };
    const timer = setTimeout(() => void renew(), Math.max(msUntilRenewal, tries && RETRY_MS));
    return () => clearTimeout(timer);
  }, [accessToken, isRenewable, tries]);
  return { session, isReady: accessToken !== expiredToken || tries > 0 };
}
