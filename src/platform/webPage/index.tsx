import { useState, type ComponentRef, type Ref } from 'react';
import { WebView, type WebViewProps } from 'react-native-webview';
import { openAddress } from '../openAddress';
import { getAppUrl } from './getAppUrl';

type Request = Parameters<NonNullable<WebViewProps['onShouldStartLoadWithRequest']>>[0];

export type WebPageHandle = ComponentRef<typeof WebView>;

interface Props extends Omit<WebViewProps, 'onShouldStartLoadWithRequest' | 'originWhitelist'> {
  ref?: Ref<WebPageHandle>;
  /** Decides whether a page may be loaded, also in a frame of the page. Without this function, all pages may. */
  mayLoad?: (request: Request) => boolean;
  /** Opens links that aren't web pages. Without this function, the phone does. */
  openLink?: (address: string) => unknown;
}

const isPage = (address: string) => /^(https?|about|blob|data):/i.test(address);

/**
 * Shows a web page. Links that aren't web pages, such as phone numbers, chats or banking apps, are opened by the phone.
 * The app doesn't check first whether the phone can open a link, since phones only answer this for apps that the build
 * names.
 */
export function WebPage({ mayLoad, openLink = openAddress, ...rest }: Props) {
  const [reopenCount, setReopenCount] = useState(0);
  // The phone may end the page's process while the user is in another app, such as the bank's. The page would then stay
  // white. A view may report the end again when it's removed. It still has the old count then, so the page isn't opened
  // twice.
  const reopen = () => setReopenCount(reopenCount + 1);
  return (
    <WebView
      key={reopenCount}
      onContentProcessDidTerminate={reopen}
      onRenderProcessGone={reopen}
      setSupportMultipleWindows={false}
      allowFileAccess={false}
      {...rest}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={request => {
        if (isPage(request.url)) return mayLoad?.(request) ?? true;
        const address = getAppUrl(request.url);
        if (address) openLink(address);
        return false;
      }}
    />
  );
}
