import { useImperativeHandle, useRef, useState, type ComponentRef } from 'react';
import { WebView } from 'react-native-webview';
import { ERROR_ANALYTICS } from '@/base/constants/errors';
import { ErrorBody, LoadingBody } from '@/components/screen/ReadBody';
import type { ApiError } from '@/server/network/send';
import type { WebPageProps } from './webPageProps';

const SCROLL_TO_TOP = "window.scrollTo({ top: 0, left: 0, behavior: 'smooth' }); true;";

const noAnswer = { errorCode: ERROR_ANALYTICS.NETWORK_ERR } as ApiError;

/** Any other scheme would start something outside the page. */
const isPage = (address: string) => /^(https?|about):/i.test(address);

/** A page of a website in the room that is given to it. */
export function WebPage({ uri, ref }: WebPageProps) {
  const view = useRef<ComponentRef<typeof WebView>>(null);
  const [tries, setTries] = useState(0);
  useImperativeHandle(ref, () => ({
    scrollToTop: () => view.current?.injectJavaScript(SCROLL_TO_TOP),
  }));
  return (
    <WebView
      key={tries}
      ref={view}
      source={{ uri }}
      setSupportMultipleWindows={false}
      // The view itself hands what isn't on this list to the phone.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => isPage(url)}
      startInLoadingState
      renderLoading={LoadingBody}
      renderError={() => <ErrorBody error={noAnswer} onRetry={() => setTries(tries + 1)} />}
    />
  );
}
