import { useState } from 'react';
import { WebView } from 'react-native-webview';
import { isOwnSite } from '@/App/links/address';
import type { ApiError } from '@/App/network/send';
import { ErrorBody, LoadingBody } from '@/common/components/screen/ReadBody';
import { ERROR_ANALYTICS } from '@/common/constants/errors';
import type { LandingPageViewProps } from './types';

const noAnswer = { errorCode: ERROR_ANALYTICS.NETWORK_ERR } as ApiError;

/** A page of the website in the room that is given to it. No other page takes its place. */
export function LandingPageView({ url, onLink }: LandingPageViewProps) {
  const [tries, setTries] = useState(0);
  return (
    <WebView
      key={tries}
      source={{ uri: url }}
      setSupportMultipleWindows={false}
      startInLoadingState
      renderLoading={LoadingBody}
      renderError={() => <ErrorBody error={noAnswer} onRetry={() => setTries(tries + 1)} />}
      onMessage={({ nativeEvent }) => isOwnSite(nativeEvent.url) && onLink(nativeEvent.data)}
      // What the page itself loads into frames is judged by the page.
      onShouldStartLoadWithRequest={({ url: next, mainDocumentURL }) => {
        const page = mainDocumentURL ?? next;
        const stays = isOwnSite(page) || page === 'about:blank';
        if (!stays) onLink(page);
        return stays;
      }}
    />
  );
}
