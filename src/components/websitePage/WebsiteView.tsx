import { useEffect, useState } from 'react';
import { WebView } from 'react-native-webview';
import { isWebsitePage } from '@/server/links/address';
import type { ApiError } from '@/server/network/send';
import { ErrorBody, LoadingBody } from '@/components/screen/ReadBody';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { cookies } from '@/platform/cookies';
import type { WebsiteViewProps } from './types';

const noAnswer = { errorCode: ERROR_ANALYTICS.NETWORK_ERR } as ApiError;

/** A page of the website in the room that is given to it. No other page takes its place. */
export function WebsiteView({ url, session, onMessage }: WebsiteViewProps) {
  const [tries, setTries] = useState(0);
  const [isReady, setIsReady] = useState(!session);
  useEffect(() => {
    // Without them the page asks the person to sign in. Newer ones reach it while it is open.
    if (session) void cookies.set(url, session).finally(() => setIsReady(true));
  }, [session?.[0]?.value]);
  if (!isReady) return <LoadingBody />;
  return (
    <WebView
      key={tries}
      source={{ uri: url }}
      setSupportMultipleWindows={false}
      startInLoadingState
      renderLoading={LoadingBody}
      renderError={() => <ErrorBody error={noAnswer} onRetry={() => setTries(tries + 1)} />}
      onMessage={({ nativeEvent }) => isWebsitePage(nativeEvent.url) && onMessage(nativeEvent.data)}
      // What the page itself loads into frames is judged by the page.
      onShouldStartLoadWithRequest={({ url: next, mainDocumentURL }) => {
        const page = mainDocumentURL ?? next;
        const stays = isWebsitePage(page) || page === 'about:blank';
        if (!stays) onMessage(page);
        return stays;
      }}
    />
  );
}
